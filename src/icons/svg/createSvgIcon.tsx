import Svg, {Path} from 'react-native-svg';
import {getSvgDimensions, type SvgIconProps} from './getSvgDimensions';

export const evenOdd = {fillRule: 'evenodd', clipRule: 'evenodd'} as const;

interface SvgIconOptions {
  /** The color if the icon has no `color` prop. */
  fallback?: string;
  /** The fill of the `Svg` element. `color` applies the icon's color to this element instead of the path. */
  svgFill?: 'none' | 'color';
  fillRule?: typeof evenOdd;
}

/**
 * Creates an icon that consists of a single path with a single color. The icon uses no hooks, because the card form
 * calls some icons as functions and converts the result to SVG markup.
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
