import {SvgFromXml} from 'react-native-svg';

export type VectorSize = {width?: number | `${number}%`; height?: number | `${number}%`};

export type VectorTextProps = VectorSize & {svg: string; onError: () => void};

/** Draws the text of a vector picture. */
export const VectorText = ({svg, width, height, onError}: VectorTextProps) => (
  <SvgFromXml xml={svg} override={{width, height}} onError={onError} />
);
