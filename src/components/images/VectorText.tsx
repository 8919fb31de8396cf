import {SvgFromXml} from 'react-native-svg';

export type VectorSize = {width?: number | `${number}%`; height?: number | `${number}%`};

export type VectorTextProps = VectorSize & {svg: string; onError: () => void};

/** Takes long to load, and few pictures need it. */
const readerOfStyles = () =>
  (require('react-native-svg/css') as typeof import('react-native-svg/css')).SvgCss;

/** Draws the text of a vector picture. Some drawing programs put its colours into a style sheet: unread, all is black. */
export function VectorText({svg, width, height, onError}: VectorTextProps) {
  const Picture = /<style[\s>]/.test(svg) ? readerOfStyles() : SvgFromXml;
  return <Picture xml={svg} override={{width, height}} onError={onError} />;
}
