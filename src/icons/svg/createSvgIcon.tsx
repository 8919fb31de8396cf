import Svg, {Path} from 'react-native-svg';
import {getSvgDimensions, type SvgIconProps} from './getSvgDimensions';

export const evenOdd = {fillRule: 'evenodd', clipRule: 'evenodd'} as const;

interface SvgIconOptions {
  /** The color if the icon has no `color` prop. */
  fallback?: string;
  /** The `fill` of the `Svg` element. `color` sets the icon's color there instead of on the `Path`. */
  svgFill?: 'none' | 'color';
  fillRule?: typeof evenOdd;
}

/**
 * Creates an icon with a single path and a single color. The icon must not use hooks, because
 * `useGeneratePaySafeCardForm` calls icons as functions to convert them to SVG markup.
 */
export const createSvgIcon = (
  viewBoxWidth: number,
  viewBoxHeight: number,
  path: string,
  {fallback, svgFill, fillRule}: SvgIconOptions = {},
) =>
  function SvgIcon({width, color}: SvgIconProps) {
    const iconColor = color ?? fallback;
    const isColorOnSvg = svgFill === 'color';
    return (
      <Svg
        {...getSvgDimensions(width, viewBoxWidth, viewBoxHeight)}
        fill={isColorOnSvg ? iconColor : svgFill}
      >
        <Path d={path} fill={isColorOnSvg ? undefined : iconColor} {...fillRule} />
      </Svg>
    );
  };
