import {RasterImage} from './RasterImage';
import type {VectorTextProps} from './VectorText';

/** As the source of an image, a server's text can't bring scripts into the page. */
export const VectorText = ({svg, width, height, onError}: VectorTextProps) => (
  <RasterImage
    source={{uri: `data:image/svg+xml,${encodeURIComponent(svg)}`}}
    style={{width, height}}
    onError={onError}
  />
);
