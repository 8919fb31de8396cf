/*
 * Draws player artwork as vectors: a helmet and a basketball jersey that show a player's number,
 * and a backdrop that goes behind the player's image. The two icons scale from `width` through
 * `getSvgDimensions`, while the backdrops scale from `height` and work out their own width.
 * Coordinates and font sizes are in view box units, so the artwork and its number grow together.
 * The product decides between the two backdrops once, when the module loads, and callers use
 * whichever was picked through one export with shared props.
 */
import {useId} from 'react';
import Svg, {
  Circle,
  Defs,
  G,
  LinearGradient,
  Path,
  RadialGradient,
  Rect,
  Stop,
  Text,
  TSpan,
} from 'react-native-svg';
import {productId, Products} from '@/constants/edition';
import {centeredTextProps} from '@/icons/svg/centeredText';
import {getSvgDimensions, type SvgImageProps} from '@/icons/svg/getSvgDimensions';
import {COLORS, FONTS} from '@/theme';

/** Keeps the space before a single digit, which browsers would otherwise remove. */
const preserveSpaces = {xmlSpace: 'preserve'};
/**
 * Font families in order of preference for the numbers on both icons. A renderer that reads font
 * lists moves on to the next name when one isn't available.
 */
const NUMBER_FONT = `Teko-Bold, Teko, ${FONTS.ROBOTO_CONDENSED_BOLD}`;

interface JerseyNumberProps extends SvgImageProps {
  /** Defaults to "00", because some leagues don't publish jersey numbers. */
  jerseyNumber?: string | null;
}

interface HelmetIconProps extends JerseyNumberProps {
  helmetColor?: string | null;
  /**
   * Colors the ear circle and the number. It has no default, so without it both inherit `none`
   * from the `Svg` and aren't drawn.
   */
  primaryColor?: string;
  facemaskColor?: string | null;
}

/**
 * Stacks the shapes from back to front, so the order of the elements matters: the dark grey
 * silhouette shows as a rim around the slightly smaller shell, the reflection tints the shell, and
 * the face guard and number come last. Because it calls a hook, it must be rendered as a component
 * and can't be called as a plain function.
 */
export function HelmetIcon({width, helmetColor, primaryColor, facemaskColor, jerseyNumber}: HelmetIconProps) {
  // Gives each helmet its own gradient ID. On a web page, IDs are shared by the whole document, so
  // with a fixed one several helmets would point to the same gradient.
  const reflectionId = useId();
  // Only null and undefined become "00"; an empty string stays empty. Below, a single digit such
  // as "7" becomes " 7", because the text starts at x = 15 instead of being centered, and the
  // space moves the digit toward the middle of the shell.
  const number = jerseyNumber ?? '00';
  // Used for two paths: the piece behind the shell and the face guard in front of it.
  const maskColor = facemaskColor ?? COLORS.DARK_GREY;
  return (
    <Svg {...getSvgDimensions(width, 88, 80)} fill="none">
      <Defs>
        <RadialGradient
          id={reflectionId}
          cx={0}
          cy={0}
          r={1}
          gradientUnits="userSpaceOnUse"
          gradientTransform="translate(33.3014 24.6502) rotate(90) scale(24.6502 33.3014)"
        >
          <Stop offset={0} stopColor={COLORS.ICON_STROKE} />
          <Stop offset={1} stopColor={COLORS.ICON_STROKE} stopOpacity={0} />
        </RadialGradient>
      </Defs>
      <Path
        d="M12.84 67.94l-2.29-8.03c-.28-.95.45-1.91 1.44-1.91h24.51c.82 0 1.5.68 1.5 1.5v6.74c0 .42-.19.84-.51 1.12-.14.13-.31.23-.46.33-.45.3-.9.59-1.36.86-6.25 3.66-14.04 4.29-20.61 1.11-.42-.21-.84-.43-1.25-.66-.47-.28-.81-.5-.97-1.06z"
        fill={maskColor}
      />
      <Path
        d="M65.54 36.61l-4.5 1.5c-3.99 1.33-5.23 4.87-4.85 8.71l2.2 20.48c.42 3.53-1.89 5.9-5.39 5.9h-4c-2.95 0-5.4-.89-7.24-3.27-.45-.59-.79-1.22-1.22-1.81-1.15-1.59-2.55-2.42-4.54-2.42h-16c-2.85 0-5.15-.82-7.31-2.67-.52-.45-1.01-.94-1.49-1.44-.88-.93-1.71-1.91-2.47-2.93-4.35-5.8-6.71-12.84-7.29-20.02-.28-3.6-.15-7.24.48-10.79 1.55-8.61 6.06-16.29 13.33-21.27 3.79-2.59 8.15-4.31 12.66-5.15 2.34-.43 4.71-.63 7.09-.63 6.23-.01 12.5 1.39 17.93 4.5 3.66 2.1 6.87 4.95 9.37 8.35 3.15 4.29 5.11 9.35 6.02 14.58.15.85.26 1.7.37 2.55.04.33.07.65.08.97.03 1.39-.37 2.72-1.38 3.71-.48.47-1.21.94-1.85 1.15z"
        fill={COLORS.DARK_GREY}
      />
      <Path
        d="M65 35l-4.5 1.5c-4.72 1.57-6.47 5.8-6 10.5l2.2 20.5c.3 2.52-1.23 4-3.7 4h-4c-2.42 0-4.4-.66-5.91-2.63-.43-.56-.76-1.19-1.18-1.76-1.47-2.02-3.38-3.11-5.91-3.11h-16c-2.24 0-4.11-.58-5.87-1.98-.39-.32-.78-.66-1.13-1.02-.88-.91-1.36-1.41-2.15-2.39-3.28-4.04-5.53-8.86-6.74-13.91-1.02-4.29-1.34-8.8-.96-13.2 1.14-13.13 8.97-23.91 21.84-27.63 3.27-.94 6.62-1.35 10.01-1.37 3.05-.02 6.13.34 9.09 1.09 12.07 3.03 20.04 12.01 22.41 24.12.21 1.09.34 2.19.5 3.29.28 1.84-.19 3.25-2 4z"
        fill={helmetColor ?? COLORS.WHITE}
      />
      <Path
        d="M11.73 53.94c-3.67-4.52-5.98-10.08-6.57-15.87-.48-4.64.14-9.37 1.8-13.73 1.32-3.49 3.3-6.72 5.81-9.49 10.72-11.82 28.82-13.17 41.17-3.12-4.6-2.03-9.65-2.95-14.67-2.68-4.02.21-8 1.2-11.67 2.89-15.87 7.31-22.92 26.03-15.87 42z"
        fill={`url(#${reflectionId})`}
        opacity={0.3}
      />
      <Circle cx={44} cy={53} r={3.6} fill={primaryColor} />
      <Path
        d="M55 44.25h24c1.83 0 3.75.36 5.32 1.35 .76.48 1.42 1.05 1.98 1.75 .71.92 1.2 2.01 1.44 3.14 .2.9.24 1.82.21 2.73-.02.62-.06 1.23-.13 1.84-.13 1.08-.19 1.6-.42 2.67-.47 2.2-1.22 4.35-2.25 6.35-1.82 3.58-4.46 6.72-7.66 9.14-.79.59-1.6 1.14-2.44 1.63-.28.17-.55.33-.83.49-.31.17-.64.35-.99.4-.29.04-.57 0-.84-.1l-17.5-6.5c-.72-.26-1.21-1.02-1.14-1.79 .06-.7.58-1.33 1.25-1.53 .37-.11.75-.09 1.11.04l12.14 4.51v-11.62h-12.75v-.03c-.83-.14-1.45-.88-1.45-1.72 0-.84.62-1.58 1.45-1.72v-.03h12.75v-7.5h-13.25c-.39 0-.75-.12-1.06-.35-.56-.43-.82-1.22-.62-1.89 .21-.75.92-1.26 1.68-1.26zM71.75 47.75v7.5h12.52c.11-.85.19-1.72.18-2.58 0-.81-.08-1.61-.42-2.36-.24-.53-.58-.97-1.01-1.34-.42-.36-.92-.63-1.44-.81-.82-.3-1.71-.41-2.58-.41zM83.53 58.75h-11.78v12.92l1.11.41c2.53-1.44 4.79-3.36 6.62-5.64 1.83-2.27 3.22-4.89 4.05-7.69z"
        fill={maskColor}
      />
      <Text fontFamily={NUMBER_FONT} fontSize={28} fontWeight={500} fill={primaryColor}>
        <TSpan x={15} y={37} {...preserveSpaces}>
          {number.length === 1 ? ` ${number}` : number}
        </TSpan>
      </Text>
    </Svg>
  );
}

interface BasketballJerseyIconProps extends JerseyNumberProps {
  fillColor?: string;
  accentColor?: string;
}

/**
 * Needs no padding for single digits, unlike the helmet, because the number is centered on the
 * jersey. Neither color has a default: parts whose color is missing inherit `none` from the group
 * and stay invisible.
 */
export function BasketballJerseyIcon({
  width,
  jerseyNumber,
  fillColor,
  accentColor,
}: BasketballJerseyIconProps) {
  // Inside of the collar. It's drawn twice, first in `fillColor` and then in `accentColor` at half
  // opacity, which gives an even mix of the two colors whatever is behind the icon.
  const liningPath =
    'M17 1c3 4 13 4 16 0 0 4.7-.59 13.1-4.64 16.31-.96.76-2.13 1.19-3.36 1.19-1.23 0-2.4-.43-3.36-1.19-4.05-3.21-4.64-11.61-4.64-16.31z';
  return (
    <Svg {...getSvgDimensions(width, 50, 84)}>
      <G fill="none">
        <Path
          d="M9 1h8c0 4.7.59 13.1 4.64 16.31.96.76 2.13 1.19 3.36 1.19 1.23 0 2.4-.43 3.36-1.19 4.05-3.21 4.64-11.61 4.64-16.31h8c-.76 9.9-.16 23.01 8 30v50c0 1.1-.9 2-2 2h-44c-1.1 0-2-.9-2-2v-50c8.16-6.99 8.76-20.1 8-30z"
          fill={fillColor}
        />
        <Path
          d="M37.99 1h3.01c-.76 9.9-.16 23.01 8 30v3.75l-1.8-1.35c-.3-.23-.61-.52-.86-.76-.93-.87-1.78-1.83-2.55-2.85-5.91-7.89-6.5-19.32-5.8-28.79zM12.01 1c.7 9.47.11 20.9-5.8 28.79-.77 1.02-1.62 1.98-2.55 2.85-.25.24-.56.53-.86.76l-1.8 1.35v-3.75c8.16-6.99 8.76-20.1 8-30z"
          fill={accentColor}
        />
        <Path d={liningPath} fill={fillColor} />
        <Path d={liningPath} fill={accentColor} fillOpacity={0.5} />
        <Path
          d="M31.7 1h2.6c0 4.68-.52 10.82-3.03 14.89-1.34 2.18-3.34 3.8-5.98 3.9-1.53.07-2.99-.38-4.22-1.28-4.68-3.43-5.37-12.25-5.37-17.51h2.6c0 2.26.12 4.53.47 6.76.49 3.22 1.98 9.44 6.23 9.44 4.25 0 5.74-6.22 6.23-9.44.35-2.23.47-4.5.47-6.76z"
          fill={accentColor}
        />
        <Text
          {...centeredTextProps}
          x="50%"
          y={55}
          fontFamily={NUMBER_FONT}
          fontSize={32}
          fontWeight="bold"
          fill={accentColor}
        >
          {jerseyNumber ?? '00'}
        </Text>
      </G>
    </Svg>
  );
}

/**
 * Shared by both backdrops so that they're interchangeable. `TintedCard` ignores `fill` and
 * `fillOpacity`.
 */
interface PlayerBackgroundProps {
  height: number;
  fill?: string;
  fillOpacity?: number;
}

/**
 * Keeps the 81:96 proportions of its view box, so a height of 192 gives a width of 162.
 */
function Silhouette({height, fill = '#000', fillOpacity = 0.2}: PlayerBackgroundProps) {
  return (
    <Svg height={height} width={(height * 81) / 96} viewBox="0 0 81 96" fill="none">
      <Path d="M81 0v96h-81l45-44.94h-18z" fill={fill} fillOpacity={fillOpacity} />
    </Svg>
  );
}

function TintedCard({height}: PlayerBackgroundProps) {
  // Keeps the gradients of several cards on one web page apart.
  const gradientId = useId();
  // A height of 76 gives a width of 216, of which the card takes the right 108 and the left half
  // stays empty. The gradient is fully transparent down to a quarter of the height, then rises to
  // 20% white at the bottom edge.
  return (
    <Svg
      height={height}
      width={(2 * height * 108) / 76}
      viewBox="0 0 108 76"
      // Aligns the card to the right, because the SVG is twice as wide.
      preserveAspectRatio="xMaxYMid meet"
    >
      <Defs>
        <LinearGradient id={gradientId} x1={0} y1={0} x2={0} y2={76} gradientUnits="userSpaceOnUse">
          <Stop offset={0.25} stopColor="#fff" stopOpacity={0} />
          <Stop offset={1} stopColor="#fff" stopOpacity={0.2} />
        </LinearGradient>
      </Defs>
      <Rect width="100%" height="100%" rx={8} fill={`url(#${gradientId})`} />
    </Svg>
  );
}

/** Background for a player's image. `height` is the image's height. */
export const PlayerBackground = productId === Products.tessel ? TintedCard : Silhouette;
