import {RasterImage} from './RasterImage';
import type {SvgSize} from './ParsedSvgImage';

export function parseSvg(svg: string) {
  const document = new DOMParser().parseFromString(svg, 'image/svg+xml');
  if (document.querySelector('parsererror')) throw new Error('Invalid SVG');
  return svg;
}

/** Renders the SVG as an image so that browsers don't run scripts in it. */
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
