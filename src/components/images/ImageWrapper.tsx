import {useEffect, useState, type ReactElement} from 'react';
import {StyleSheet, View, type ImageRequireSource} from 'react-native';

import {ContentTypes} from '@/constants/remoteConfig';
import {ImageType} from '@/constants/schema';
import {useConfigService} from '@/services';
import {COLORS} from '@/theme';
import type {ImageAsset} from '@/utils/images';
import {useIsSlow} from '@/utils/useIsSlow';

import type {SvgSize} from './ParsedSvgImage';
import {RasterImage, type ResizeMode} from './RasterImage';
import {SvgUri} from './SvgUri';
import {useImageRetry} from './useImageRetry';

/** Delay in milliseconds. Prevents the fallback from flashing before cached images appear. */
const FALLBACK_DELAY = 200;

type Props = Omit<ImageAsset, 'status'> &
  SvgSize & {
    /** Replaces the colors of an SVG. */
    fill?: string;
    resizeMode?: ResizeMode;
    /** Description for screen readers. Omit this for decorative photos. */
    alt?: string;
    /** Image to show if the original is missing. `false` shows an empty box instead, and `true` shows nothing. */
    fallback?: ImageRequireSource | boolean;
    /** Takes precedence over `fallback`. */
    fallbackComponent?: ReactElement | null;
    fallbackTintColor?: string;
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
  const {hasFailed, markAsFailed} = useImageRetry(path);
  const [loadedPath, setLoadedPath] = useState<typeof path>();
  const isLoaded = Boolean(path) && loadedPath === path && !hasFailed;
  useEffect(() => onLoadedChange?.(isLoaded), [onLoadedChange, isLoaded]);
  const isSlow = useIsSlow(showsFallbackWhileLoading && !isLoaded, FALLBACK_DELAY);

  /** The type on mount. Cleared for good if the image is missing and there is no fallback. */
  const [visibleType, setVisibleType] = useState(type);
  const size = {width, height};
  const emptyBox = <View style={[size, {backgroundColor: COLORS.BASE_CONTAINER_BACKGROUND}]} />;

  const isFailureIgnored = visibleType === ImageType.image && !replacesFailedPhotos;
  const isMissing = !path || (hasFailed && !isFailureIgnored);
  if (isMissing) {
    if (fallbackComponent) return fallbackComponent;
    const showsNothing = fallback === true;
    if (showsNothing) return null;
    if (fallback) {
      return (
        <RasterImage
          source={fallback}
          alt={alt}
          resizeMode={resizeMode}
          tintColor={fallbackTintColor}
          style={size}
        />
      );
    }
    if (visibleType) setVisibleType(undefined);
    return emptyBox;
  }

  const uri = `${configService.getUrl(source) ?? ''}${path}`;
  // Only listen for the event if needed, because it causes an extra re-render per image.
  const needsLoadEvent = showsFallbackWhileLoading || onLoadedChange;
  const handleLoad = needsLoadEvent ? () => setLoadedPath(path) : undefined;
  const renderImage = () => {
    switch (visibleType) {
      case ImageType.svg:
        return <SvgUri uri={uri} fill={fill} {...size} onLoad={handleLoad} onError={markAsFailed} />;
      case ImageType.image:
        return (
          <RasterImage
            source={{uri}}
            recyclingKey={uri}
            alt={alt}
            resizeMode={resizeMode}
            style={size}
            onLoad={handleLoad}
            onError={markAsFailed}
          />
        );
      default:
        return emptyBox;
    }
  };
  if (!showsFallbackWhileLoading) return renderImage();

  const isFallbackVisible = !isLoaded && isSlow;
  return (
    <View style={size}>
      {isFallbackVisible && <View style={StyleSheet.absoluteFill}>{fallbackComponent}</View>}
      {renderImage()}
    </View>
  );
}
