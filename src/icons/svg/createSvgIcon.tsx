import Svg, {Path} from 'react-native-svg';
import {getSvgDimensions, type SvgIconProps} from './getSvgDimensions';

export const evenOdd = {fillRule: 'evenodd', clipRule: 'evenodd'} as const;

interface SvgIconOptions {
  /** Default color. */
  fallback?: string;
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
  {fallback = 'black', fillRule}: SvgIconOptions = {},
) =>
  function SvgIcon({width, color}: SvgIconProps) {
    return (
      <Svg {...getSvgDimensions(width, viewBoxWidth, viewBoxHeight)} fill="none">
        <Path d={path} fill={color ?? fallback} {...fillRule} />
      </Svg>
    );
  };
