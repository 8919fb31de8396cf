/*
 * Draws a round icon from a filled disc, a mark on top of it and a ring, in two colors that
 * callers can override. Later shapes paint over earlier ones, so the disc has to come first.
 */
import Svg, {Circle, Path} from 'react-native-svg';
import {COLORS} from '@/theme';

import {getSvgDimensions, type SvgImageProps} from './svg/getSvgDimensions';
import {evenOdd} from './svg/createSvgIcon';

/**
 * Both colors are optional. Only null or undefined selects the theme's color, because the defaults
 * are applied with `??`.
 */
interface BlueHelpProps extends SvgImageProps {
  iconFill?: string;
  iconStroke?: string;
}

export function BlueHelp({width, iconFill, iconStroke}: BlueHelpProps) {
  // Despite the name, this color is used as a fill: the mark and the ring are closed shapes, not
  // stroked lines.
  const strokeColor = iconStroke ?? COLORS.ICON_STROKE;
  // The disc spans 5 to 109 across and 16 to 120 down, within the 123 by 124 drawing area.
  return (
    <Svg {...getSvgDimensions(width, 123, 124)} fill="none">
      <Circle cx={57} cy={68} r={52} fill={iconFill ?? COLORS.ICON_FILL_PRIMARY} />
      <Path
        d="M46 46c-.2-14.6 15.1-24.5 28.4-18.3 2.9 1.3 5.4 3.3 7.4 5.8 2.6 3.4 4.1 7.7 4.2 12 .1 6.7-3.3 13.2-8.9 16.9-.6.4-1.2.8-1.9 1.2-1.5.8-3 1.9-4.1 3.2-.6.8-1 1.7-1.2 2.6-.2.7-.3 1.5-.4 2.2-.1 1.5 0 2.5-1.2 3.5-.5.4-1 .7-1.6.8-1 .2-2 0-2.7-.6-1.6-1-1.6-2.6-1.5-4.3.4-6.1 3.5-9.9 8.5-13.1.5-.3 1-.6 1.6-.9 1.5-.9 2.8-2.1 3.9-3.5 4.7-6.4 2.5-15.5-4.5-19.2-6.7-3.5-15.1-.5-18 6.5-.5 1.2-.8 2.4-.9 3.7-.1.7 0 1.4-.1 2.1-.3 1.6-1.7 2.8-3.3 2.9-1 .1-2.1-.4-2.8-1.1-.6-.7-.9-1.5-.9-2.4zM62.7 81.7c3.2-3.1 8.5-.4 7.9 4-.2.9-.7 1.9-1.3 2.6-3.2 3.1-8.5.4-7.9-4 .2-.9.7-1.9 1.3-2.6z"
        fill={strokeColor}
      />
      <Path
        d="M66 2c7.3 0 14.7 1.5 21.4 4.3 29.5 12.2 42.9 46.8 29.2 75.6-3.9 8.3-9.9 15.6-17.2 21.1-9.6 7.1-21.5 11-33.4 11-9.2 0-18.3-2.3-26.4-6.6-6.5-3.5-12.2-8.2-16.9-13.9-20.2-24.7-15.7-61.5 9.9-80.5 9.6-7.1 21.5-11 33.4-11zM66 8c-28.5 0-51.3 24-49.9 52.5.3 6.5 1.9 13 4.7 18.9 3.5 7.4 8.8 13.9 15.4 18.8 8.6 6.3 19.1 9.8 29.8 9.8 10.7 0 21.2-3.5 29.8-9.8 6.6-4.9 11.9-11.4 15.4-18.8 12.2-25.8.3-56.7-26.1-67.6-6-2.5-12.6-3.8-19.1-3.8z"
        fill={strokeColor}
        {...evenOdd}
      />
    </Svg>
  );
}
