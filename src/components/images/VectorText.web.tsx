import {Image} from 'expo-image';

import type {VectorTextProps} from './VectorText';

/** As the source of an image, a server's text can't bring scripts into the page. */
export const VectorText = ({svg, width, height, onError}: VectorTextProps) => (
  <Image
    source={{uri: `data:image/svg+xml,${encodeURIComponent(svg)}`}}
    contentFit="contain"
    style={{width, height}}
    onError={onError}
  />
);
