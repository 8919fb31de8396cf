import Svg, {Path} from 'react-native-svg';
import {getSvgDimensions, type SvgIconProps} from './getSvgDimensions';

export const evenOdd = {fillRule: 'evenodd', clipRule: 'evenodd'} as const;

interface SvgIconOptions {
  /** Default color. */
  fallback?: string;
  /**
   * `color` sets the icon's color on the `Svg` instead of the `Path`. `none` hides icons that have no color. Otherwise,
   * these are black.
   */
  svgFill?: 'none' | 'color';
  fillRule?: typeof evenOdd;
}

/**
 * Creates an icon from a single path. Icons can't use hooks, because `useGeneratePaySafeCardForm` calls them as
 * functions to convert them to SVG markup.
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
