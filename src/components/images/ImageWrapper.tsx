import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {ContentTypes} from '@/constants/remoteConfig';
import {ImageType} from '@/constants/schema';
import {useConfigService} from '@/services';
import type {ImageAsset} from '@/utils/images';
import {useIsSlow} from '@/utils/useIsSlow';

import type {ResizeMode} from './RasterImage';
import {renderEmptyBox, renderFallback, type FallbackProps} from './renderFallback';
import {renderRemoteImage} from './renderRemoteImage';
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
  const [initialType] = useState(type);
  const {isLoaded, hasFailed, markAsLoaded, markAsFailed} = useLoadedState(path, onLoadedChange);
  const isSlow = useIsSlow(showsFallbackWhileLoading && !isLoaded, FALLBACK_DELAY);
  const size = {width, height};

  /** Without a fallback, a missing image leaves an empty box, even if `path` changes later. */
  const [isBoxPermanent, setIsBoxPermanent] = useState(false);
  const isFailureReplaced = initialType !== ImageType.image || replacesFailedPhotos;
  const isImageMissing = !path || (hasFailed && isFailureReplaced);
  if (isImageMissing) {
    const hasFallback = Boolean(fallbackComponent || fallback);
    if (!hasFallback && !isBoxPermanent) setIsBoxPermanent(true);
    return renderFallback({fallback, fallbackComponent, fallbackTintColor, size, resizeMode, alt});
  }
  if (isBoxPermanent) return renderEmptyBox(size);

  // Only listen for the event if needed, because it causes a re-render for each image.
  const needsLoadEvent = showsFallbackWhileLoading || onLoadedChange;
  const image = renderRemoteImage({
    uri: `${configService.getUrl(source) ?? ''}${path}`,
    type: initialType,
    size,
    fill,
    resizeMode,
    alt,
    onLoad: needsLoadEvent ? markAsLoaded : undefined,
    onError: markAsFailed,
  });
  if (!showsFallbackWhileLoading) return image;

  const isFallbackVisible = !isLoaded && isSlow;
  return (
    <View style={size}>
      {isFallbackVisible && <View style={StyleSheet.absoluteFill}>{fallbackComponent}</View>}
      {image}
    </View>
  );
}
