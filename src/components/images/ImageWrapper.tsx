import {StyleSheet, View} from 'react-native';

import {ContentTypes} from '@/constants/remoteConfig';
import {useConfigService} from '@/services';
import type {ImageAsset} from '@/utils/images';
import {useIsSlow} from '@/utils/useIsSlow';

import type {ResizeMode} from './RasterImage';
import {renderFallback, type FallbackProps} from './renderFallback';
import {renderRemoteImage} from './renderRemoteImage';
import {useImageState} from './useImageState';
import type {SvgSize} from './ParsedSvgImage';

/** Delay in milliseconds. Prevents the fallback from flashing before cached images appear. */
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
    /** Called when the image appears or disappears. Use this to adjust the color of text on top of it. */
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
  const {isMissing, isLoaded, visibleType, markAsLoaded, markAsFailed} = useImageState({
    path,
    type,
    hasFallback: Boolean(fallbackComponent || fallback),
    replacesFailedPhotos,
    onLoadedChange,
  });
  const isSlow = useIsSlow(showsFallbackWhileLoading && !isLoaded, FALLBACK_DELAY);
  const size = {width, height};
  if (isMissing) {
    return renderFallback({fallback, fallbackComponent, fallbackTintColor, size, resizeMode, alt});
  }

  // Only listen for the event if needed, because it causes an extra re-render per image.
  const needsLoadEvent = showsFallbackWhileLoading || onLoadedChange;
  const image = renderRemoteImage({
    uri: `${configService.getUrl(source) ?? ''}${path}`,
    type: visibleType,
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
