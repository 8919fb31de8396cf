import {Image, type ImageContentFit, type ImageProps} from 'expo-image';
import {useCallback, useLayoutEffect, useRef} from 'react';

import {useShouldLoadImages} from '@/platform/visibility';
import {imageLoadQueue} from '@/platform/imageLoadQueue';
import {isIOS} from '@/utils/platform';

import {useImageRetry} from './useImageRetry';

// Limit the memory cache to 100 MB. By default, only Android has a limit.
if (isIOS()) Image.configureCache({maxMemoryCost: 100_000_000});

export type ResizeMode = 'contain' | 'cover' | 'stretch' | 'center';

const contentFits: {[mode in ResizeMode]: ImageContentFit} = {
  contain: 'contain',
  cover: 'cover',
  stretch: 'fill',
  center: 'scale-down',
};

type Props = Omit<
  ImageProps,
  'accessibilityLabel' | 'contentFit' | 'onLoadEnd' | 'placeholderContentFit' | 'resizeMode'
> & {
  resizeMode?: ResizeMode;
};

const getImageUri = (source: Props['source']) =>
  source && typeof source === 'object' && 'uri' in source ? source.uri : undefined;

/** Delays hidden images until visible images are loaded. Call `releaseSlot` when the image has loaded or failed. */
function useLoadSlot(uri?: string) {
  const isLoadingAllowed = useShouldLoadImages();
  const release = useRef<() => void>(undefined);
  useLayoutEffect(() => {
    if (!uri || !isLoadingAllowed) return undefined;
    release.current = imageLoadQueue.addVisibleImage();
    return release.current;
  }, [uri, isLoadingAllowed]);
  return {isLoadingAllowed, releaseSlot: useCallback(() => release.current?.(), [])};
}

/** Shows a raster image and caches it on the device. Images without `alt` are hidden from screen readers. */
export function RasterImage({
  resizeMode = 'contain',
  alt = '',
  source,
  placeholder,
  onError,
  ...props
}: Props) {
  const uri = getImageUri(source);
  const {hasFailed, markAsFailed, attempt} = useImageRetry(uri);
  const {isLoadingAllowed, releaseSlot} = useLoadSlot(uri);
  const isPlaceholderOnly = hasFailed || (uri && !isLoadingAllowed);
  return (
    <Image
      // Remounts the view for each attempt, because views don't retry failed images.
      key={attempt}
      // The default policy only caches images on disk, which makes them flicker on new screens.
      cachePolicy="memory-disk"
      {...props}
      // On Android, a placeholder without a source causes an error, so pass it as the source instead.
      source={isPlaceholderOnly ? placeholder : source}
      placeholder={isPlaceholderOnly ? undefined : placeholder}
      onLoadEnd={releaseSlot}
      onError={event => {
        markAsFailed();
        onError?.(event);
      }}
      accessible={Boolean(alt)}
      // Don't pass `alt`, which expo-image only applies to the placeholder in browsers.
      accessibilityLabel={alt}
      contentFit={contentFits[resizeMode]}
      placeholderContentFit={contentFits[resizeMode]}
    />
  );
}
