import Svg, {Path} from 'react-native-svg';
import {getSvgDimensions, type SvgIconProps} from './getSvgDimensions';

export const evenOdd = {fillRule: 'evenodd', clipRule: 'evenodd'} as const;

interface GlyphOptions {
  /** Drawn when the caller names no colour. */
  fallback?: string;
  /** What the drawing box is filled with; a path without a colour of its own takes it, and black if there is none. */
  box?: 'none' | 'color';
  rule?: typeof evenOdd;
}

/**
 * A picture of one path in one colour. It uses no hooks: the card form calls some glyphs outside of any screen
 * and turns what they return into a web page's markup.
 */
export const createSvgIcon = (
  boxWidth: number,
  boxHeight: number,
  d: string,
  {fallback, box, rule}: GlyphOptions = {},
) =>
  function Glyph({width, color}: SvgIconProps) {
    const paint = color ?? fallback;
    const isOnBox = box === 'color';
    return (
      <Svg {...getSvgDimensions(width, boxWidth, boxHeight)} fill={isOnBox ? paint : box}>
        <Path d={d} fill={isOnBox ? undefined : paint} {...rule} />
      </Svg>
    );
  };
