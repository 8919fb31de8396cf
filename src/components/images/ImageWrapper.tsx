import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {ContentTypes} from '@/constants/remoteConfig';
import {ImageType} from '@/constants/schema';
import {useConfigService} from '@/services';
import type {ImageAsset} from '@/utils/images';
import {useIsSlow} from '@/utils/useIsSlow';

import {RasterImage, type ResizeMode} from './RasterImage';
import {renderEmptyBox, renderFallback, type FallbackProps} from './renderFallback';
import {SvgUri} from './SvgUri';
import {useLoadedState} from './useLoadedState';
import type {SvgSize} from './ParsedSvgImage';

/** In milliseconds. Prevents the fallback from flashing before cached images appear. */
const FALLBACK_DELAY = 200;

type Props = Omit<ImageAsset, 'status'> &
  SvgSize &
  FallbackProps & {
    /** Replaces the colors of an SVG. */
    fill?: string;
    resizeMode?: ResizeMode;
    /** Description for screen readers. Omit this for decorative photos. */
    alt?: string;
    /** Shows the fallback if a photo fails to load. SVGs always do this. */
    replacesFailedPhotos?: boolean;
    /** Shows `fallbackComponent` until the image is loaded. */
    showsFallbackWhileLoading?: boolean;
    /** Called when the image appears or disappears, for example to adapt the color of text on top of it. */
    onLoadedChange?: (isLoaded: boolean) => void;
  };

/**
 * Shows an image from the server. If `path` can change, also pass it as the `key`, because `type` is only read on
 * mount.
 */
export function ImageWrapper({
  path,
  source = ContentTypes.MEDIA,
  type,
  width,
  height,
  fill,
  resizeMode = 'contain',
  alt,
  fallback,
  fallbackComponent,
  fallbackTintColor,
  replacesFailedPhotos = false,
  showsFallbackWhileLoading = false,
  onLoadedChange,
}: Props) {
  const configService = useConfigService();
  const [imageType, setImageType] = useState(type);
  const showEmptyBoxFromNowOn = () => setImageType(undefined);
  const {isLoaded, hasFailed, markAsLoaded, markAsFailed} = useLoadedState(path, onLoadedChange);
  const isSlow = useIsSlow(showsFallbackWhileLoading && !isLoaded, FALLBACK_DELAY);
  const size = {width, height};

  const keepsFailedImage = imageType === ImageType.image && !replacesFailedPhotos;
  const isImageMissing = !path || (hasFailed && !keepsFailedImage);
  if (isImageMissing) {
    const hasFallback = Boolean(fallbackComponent || fallback);
    if (!hasFallback && imageType) showEmptyBoxFromNowOn();
    return renderFallback({fallback, fallbackComponent, fallbackTintColor, size, resizeMode, alt});
  }

  const renderImage = () => {
    const uri = `${configService.getUrl(source) ?? ''}${path}`;
    // Only set `onLoad` if needed, because it causes a re-render for each image.
    const needsLoadEvent = showsFallbackWhileLoading || onLoadedChange;
    const onLoad = needsLoadEvent ? markAsLoaded : undefined;

    if (imageType === ImageType.svg) {
      return (
        <SvgUri uri={uri} fill={fill} width={width} height={height} onLoad={onLoad} onError={markAsFailed} />
      );
    }
    if (imageType === ImageType.image) {
      return (
        <RasterImage
          source={{uri}}
          recyclingKey={uri}
          alt={alt}
          resizeMode={resizeMode}
          style={size}
          onLoad={onLoad}
          onError={markAsFailed}
        />
      );
    }
    return renderEmptyBox(size);
  };

  if (!showsFallbackWhileLoading) return renderImage();
  const isLoadingSlowly = !isLoaded && isSlow;
  return (
    <View style={size}>
      {isLoadingSlowly && <View style={StyleSheet.absoluteFill}>{fallbackComponent}</View>}
      {renderImage()}
    </View>
  );
}
