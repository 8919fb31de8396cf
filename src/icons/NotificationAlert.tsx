/*
 * Draws a bell with a badge in front of the fading word "ALERTS", in two variants. Both variants
 * render the same shapes through `Bell` and differ in their colors and in the height of the
 * drawing area. `Bell` returns bare shapes, so it must be placed inside an `Svg`, which also sets
 * the dimensions.
 */
import Svg, {Circle, Path} from 'react-native-svg';
import {COLORS} from '@/theme';

import {FadingWord} from './svg/FadingWord';
import {getSvgDimensions, type SvgImageProps} from './svg/getSvgDimensions';

/**
 * All colors are required, so a new variant has to choose each one explicitly.
 */
interface BellColors {
  /**
   * Fills the word, which is drawn first and therefore lies behind the bell and the badge.
   */
  word: string;
  bell: string;
  /**
   * Fills the contours of the bell, the ring around the badge and the mark inside it. These are
   * closed shapes, so changing their thickness means changing the paths.
   */
  outline: string;
  /**
   * Fills a disc with radius 30 around (106, 104). Its top edge at y = 74 is hidden under the
   * ring, which covers y = 71 to 78 there.
   */
  badge: string;
}

/**
 * The coordinates assume a drawing area 323 wide. The word starts at x = 8 and is 307 wide, so it
 * ends at 315 and leaves 8 on both sides.
 */
function Bell({word, bell, outline, badge}: BellColors) {
  return (
    <>
      <FadingWord word="ALERTS" x={8} y={16} width={307} height={48} steps={[55, 110]} fill={word} />
      <Path
        d="M201 79c29.4 7.1 45 31.6 45 61v38l16 24c4 5.9-.3 14-7.5 14h-133c-7.2 0-11.5-8.1-7.5-14l16-24v-38c0-29.4 15.6-53.9 45-61-.5-3 .1-6.1 1.7-8.7 5.5-9.2 19.4-8.1 23.5 1.8.9 2.2 1.2 4.6.8 6.9zM164 224h48c0 17.6-18.4 29.2-34.3 21.7-3.5-1.7-6.6-4.2-9-7.4-3-4.1-4.7-9.2-4.7-14.3z"
        fill={bell}
      />
      <Path
        d="M214.6 84.8c28.5 10.1 41.4 36.1 38.3 65.3l-3.9 37.8 13.4 25.6c3.3 6.3-1.8 13.9-9 13.1l-132.2-13.9c-7.1-.7-10.6-9.2-6-14.7l18.4-22.2 4-37.8c3-29.2 21.1-52 51.1-56-.1-3 .8-6 2.6-8.4 6.4-8.5 20.1-6.1 23.1 4.1.7 2.3.8 4.7.2 7.1zM145.5 138.8l-3.9 37.8c-.2 1.6-.8 3.1-1.8 4.3l-18.5 22.2c-.5.6-.1 1.6.7 1.6l132.3 13.9c.8.1 1.4-.7 1-1.4l-13.4-25.6c-.7-1.4-1.1-3-.9-4.5l4-37.8c1.3-12.4-.5-25.4-7-36.3-4.7-7.7-11.6-13.9-19.6-17.9-1.4-.7-2.9-1.4-4.3-2-1.6-.6-3.2-1-4.6-2.1-2.1-1.7-3.2-4.4-2.9-7.1.1-.8.4-1.7.4-2.6-.1-2.7-2-4.4-4.5-4.9-2.6-.4-5.1 1.4-5.7 3.9-.2.8-.1 1.7-.1 2.6-.3 2.6-1.9 4.9-4.1 6.1-1.7.9-3.4 1-5.2 1.3-1.5.3-3 .6-4.6 1-8.3 2.2-16.1 6.5-22.2 12.8-9 9.3-13.7 22-15.1 34.7zM227.8 145.5c.8-8.1 0-16.5-3.5-24-1.1-2.3-2.4-4.4-4-6.5-.6-.9-1.4-1.7-2.1-2.5-.6-.7-1.3-1.3-1.9-2.1-.8-1.1-.9-2.6-.2-3.8.4-.8 1.3-1.4 2.2-1.6 1.7-.4 2.7.3 3.8 1.4.6.6 1.2 1.2 1.7 1.8 3.4 3.9 6.1 8.3 8 13.1 2.6 6.6 3.6 13.9 3.2 21 0 .8 0 1.6-.1 2.4-.1.6-.1 1.3-.2 2-.3 1.2-1.4 2.3-2.7 2.6-2.3.5-4.5-1.5-4.2-3.8zM162.6 225.1l47.7 5c-1.8 17.5-21.3 27.1-36.3 18-3.4-2-6.2-4.9-8.2-8.3-2.6-4.4-3.7-9.6-3.2-14.7zM201.2 236.2l-30.9-3.3c4.6 13.9 23.5 15.9 30.9 3.3z"
        fill={outline}
      />
      <Circle cx={106} cy={104} r={30} fill={badge} />
      <Path
        d="M106 71c7 0 14 2.3 19.7 6.5 4.3 3.2 7.8 7.5 10.1 12.4 10.4 21.8-5.6 47.1-29.8 47.1-7 0-14-2.3-19.7-6.5-19.4-14.4-17.2-44.2 4.1-55.6 4.8-2.6 10.2-3.9 15.6-3.9zM106 78c-4.3 0-8.5 1.1-12.3 3.1-16.7 8.9-18.5 32.5-3.2 43.8 4.5 3.3 10 5.1 15.5 5.1 5.5 0 11-1.8 15.5-5.1 3.4-2.6 6.2-5.9 8-9.8 8.1-17.2-4.5-37.1-23.5-37.1z"
        fill={outline}
      />
      <Path
        d="M105.8 86.8c2.3-1.9 5.7-.2 5.7 2.7v29c0 3.3-4.3 4.8-6.3 2.1-.5-.6-.7-1.4-.7-2.1v-21.8l-3.8 3c-2.7 2.1-6.5-.4-5.6-3.6.2-.7.6-1.4 1.2-1.8z"
        fill={outline}
      />
    </>
  );
}

/**
 * Takes its colors from the theme, so changes to `COLORS` affect this variant but not
 * `NotificationBell`.
 */
export function NotificationAlert({width}: SvgImageProps) {
  return (
    <Svg {...getSvgDimensions(width, 323, 311)} fill="none">
      <Bell
        word={COLORS.ICON_BACKGROUND}
        bell={COLORS.ICON_FILL_PRIMARY}
        outline={COLORS.ICON_STROKE}
        badge={COLORS.BRAND_SECONDARY}
      />
    </Svg>
  );
}

/** Like `NotificationAlert`, but with the same colors in all editions and no empty space below the bell. */
export function NotificationBell({width}: SvgImageProps) {
  // Keeps the width of 323, so the shapes need no new coordinates. The height is 49 less than the
  // 311 of `NotificationAlert`, which removes space only at the bottom.
  return (
    <Svg {...getSvgDimensions(width, 323, 262)} fill="none">
      <Bell word="#DDD" bell="#2A557B" outline="#fff" badge="#022946" />
    </Svg>
  );
}

/**
 * A default import gets the variant with fixed colors. The themed one has to be imported by name.
 */
export default NotificationBell;
