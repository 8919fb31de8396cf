import {RasterImage} from './RasterImage';
import type {SvgSize} from './ParsedSvgImage';

export function parseSvg(svg: string) {
  const drawn = new DOMParser().parseFromString(svg, 'image/svg+xml');
  if (drawn.querySelector('parsererror')) throw new Error('A picture is damaged');
  return svg;
}

/** As the source of an image, a server's text can't bring scripts into the page. */
export const ParsedSvgImage = ({
  svg,
  width,
  height,
  onError,
}: SvgSize & {svg: string; onError: () => void}) => (
  <RasterImage
    source={{uri: `data:image/svg+xml,${encodeURIComponent(svg)}`}}
    style={{width, height}}
    onError={onError}
  />
);
