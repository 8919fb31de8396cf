import {SvgFromXml, type XmlProps} from 'react-native-svg';

export type VectorSize = {width?: number | `${number}%`; height?: number | `${number}%`};

export type VectorTextProps = VectorSize & {svg: string; onError: () => void};

/** Few pictures need it, and it is large: so it is loaded with the first of them. */
function StyledSvg(props: XmlProps) {
  const {SvgCss} = require('react-native-svg/css') as typeof import('react-native-svg/css');
  return <SvgCss {...props} />;
}

/** Draws the text of a vector picture. Some drawing programs put its colours into a style sheet: unread, all is black. */
export function VectorText({svg, width, height, onError}: VectorTextProps) {
  const Svg = /<style[\s>]/.test(svg) ? StyledSvg : SvgFromXml;
  return <Svg xml={svg} override={{width, height}} onError={onError} />;
}
