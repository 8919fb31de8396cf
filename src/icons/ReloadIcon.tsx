/*
 * Draws two illustrations from the same parts: a word behind, then a disc, then a pair of circling
 * arrows. Both use a 311-unit box and scale to the width they are given, so every coordinate below
 * is in box units. Later elements paint over earlier ones, which is why the word comes first and
 * the arrows last.
 */
import Svg, {Circle, G, Path} from 'react-native-svg';
import {COLORS} from '@/theme';

import {FadingWord} from './svg/FadingWord';
import {getSvgDimensions, type SvgImageProps} from './svg/getSvgDimensions';
import {evenOdd} from './svg/createSvgIcon';

/**
 * The second arrow is the first one turned by 180 degrees around (156, 155): their start points,
 * 87.7 99.6 and 224.3 210.4, add up to 312 and 310.
 */
const ARROWS =
  'M87.7 99.6h26c.9 0 1.7.2 2.4.7 3.1 2.3 1.4 7.3-2.4 7.3h-34c-2.2 0-4-1.9-4-4v-34c0-.9.3-1.7.8-2.4 2.3-3.1 7.2-1.5 7.2 2.4v22.2c33.9-38.7 92.5-43.8 132.5-11.6 9.2 7.4 17 16.5 22.9 26.8 7.4 12.7 11.7 27 12.7 41.6.1 1.5.2 3.1.2 4.6 0 .9.1 2-.2 2.9-1 3.7-6.3 3.9-7.6.2-.4-1.1-.2-2.7-.2-3.8-.4-14-4.2-27.7-10.9-40-5.4-9.7-12.6-18.4-21.2-25.5-37.7-30.9-93.5-25.3-124.2 12.6zM224.3 210.4h-26c-.9 0-1.7-.2-2.4-.7-3.1-2.3-1.4-7.3 2.4-7.3h34c2.2 0 4 1.9 4 4v34c0 3.9-5 5.5-7.2 2.4-.5-.7-.8-1.5-.8-2.4v-22.2c-33.9 38.7-92.5 43.8-132.5 11.6-9.2-7.4-17-16.5-22.9-26.8-7.4-12.7-11.7-27-12.7-41.6-.1-1.5-.2-3.1-.2-4.6 0-.9-.1-2 .2-2.9 1-3.7 6.3-3.9 7.6-.2.4 1.1.2 2.7.2 3.8.4 14 4.2 27.7 10.9 40 5.4 9.7 12.6 18.4 21.2 25.5 37.7 30.9 93.5 25.3 124.2-12.6z';

/** Illustration for failed requests, next to the retry button. */
export function ReloadIcon({width}: SvgImageProps) {
  // The disc starts at y 143.5 - 91.5 = 52 and the word's area ends at y 66, so the disc overlaps
  // that area.
  return (
    <Svg {...getSvgDimensions(width, 311)} fill="none">
      <FadingWord
        word="RELOAD"
        x={1.68}
        y={16.577}
        width={303.64}
        height={49.423}
        horizontalOffset={2}
        steps={[56, 112]}
        fill={COLORS.ICON_BACKGROUND}
      />
      <Circle cx={153.5} cy={143.5} r={91.5} fill={COLORS.ICON_FILL_PRIMARY} />
      <Path d={ARROWS} fill={COLORS.ICON_STROKE} {...evenOdd} />
    </Svg>
  );
}

/** Illustration for screens that ask the player to update the app or switch servers. */
export function UpdateIcon({width}: SvgImageProps) {
  // The disc sits 24.5 units lower than in ReloadIcon (168 instead of 143.5), so the shared arrows
  // are moved by the same amount to keep their place on it.
  return (
    <Svg {...getSvgDimensions(width, 311)} fill="none">
      <FadingWord
        word="UPDATE"
        x={3}
        y={16.577}
        width={303}
        height={49.423}
        horizontalOffset={2}
        steps={[56, 112]}
        fill={COLORS.ICON_BACKGROUND}
      />
      <Circle cx={153.5} cy={168} r={91.5} fill={COLORS.ICON_FILL_PRIMARY} />
      <G transform="translate(0 24.5)">
        <Path d={ARROWS} fill={COLORS.ICON_STROKE} {...evenOdd} />
      </G>
    </Svg>
  );
}
