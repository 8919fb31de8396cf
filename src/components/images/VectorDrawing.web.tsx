import {RasterImage} from './RasterImage';
import type {VectorSize} from './VectorDrawing';

export function readDrawing(svg: string) {
  const drawn = new DOMParser().parseFromString(svg, 'image/svg+xml');
  if (drawn.querySelector('parsererror')) throw new Error('A picture is damaged');
  return svg;
}

/** As the source of an image, a server's text can't bring scripts into the page. */
export const VectorDrawing = ({
  drawing,
  width,
  height,
  onError,
}: VectorSize & {drawing: string; onError: () => void}) => (
  <RasterImage
    source={{uri: `data:image/svg+xml,${encodeURIComponent(drawing)}`}}
    style={{width, height}}
    onError={onError}
  />
);
