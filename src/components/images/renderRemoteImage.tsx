/*
 * Picks the component that draws a remote image from the image's type, and hands the same size and
 * load callbacks to either one. It holds no state, so tracking loads and failures is up to the
 * caller.
 */
import {ImageType} from '@/constants/schema';
import type {ImageAsset} from '@/utils/images';

import type {SvgSize} from './ParsedSvgImage';
import {RasterImage, type ResizeMode} from './RasterImage';
import {renderEmptyBox} from './renderFallback';
import {SvgUri} from './SvgUri';

type Options = {
  uri: string;
  type: ImageAsset['type'];
  size: SvgSize;
  fill?: string;
  resizeMode: ResizeMode;
  alt?: string;
  onLoad?: () => void;
  onError: () => void;
};

export function renderRemoteImage({uri, type, size, fill, resizeMode, alt, onLoad, onError}: Options) {
  switch (type) {
    case ImageType.svg:
      return <SvgUri uri={uri} fill={fill} {...size} onLoad={onLoad} onError={onError} />;
    case ImageType.image:
      return (
        <RasterImage
          source={{uri}}
          recyclingKey={uri}
          alt={alt}
          resizeMode={resizeMode}
          style={size}
          onLoad={onLoad}
          onError={onError}
        />
      );
    // An empty box calls neither `onLoad` nor `onError`, so for other types the caller never hears
    // of a result.
    default:
      return renderEmptyBox(size);
  }
}
