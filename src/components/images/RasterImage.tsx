import {Image, type ImageContentFit, type ImageProps} from 'expo-image';
import {useCallback, useLayoutEffect, useRef} from 'react';

import {useShouldLoadImages} from '@/platform/visibility';
import {imageLoadQueue} from '@/platform/imageLoadQueue';
import {isIOS} from '@/utils/platform';

import {useImageRetry} from './useImageRetry';

/** In bytes. Android sets a limit by itself; iPhones would keep all pictures in memory until it runs out. */
if (isIOS()) Image.configureCache({maxMemoryCost: 100_000_000});

export type ResizeMode = 'contain' | 'cover' | 'stretch' | 'center';

const fits: {[mode in ResizeMode]: ImageContentFit} = {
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

/** Notes a picture that is on its way; what is given back tells that it has come, or won't. */
function useTurn(address?: string) {
  const isDue = useShouldLoadImages();
  const end = useRef<() => void>(undefined);
  useLayoutEffect(() => {
    if (!address || !isDue) return undefined;
    const leave = imageLoadQueue.addVisibleImage();
    end.current = leave;
    return leave;
  }, [address, isDue]);
  return {isDue, endTurn: useCallback(() => end.current?.(), [])};
}

/** A picture of pixels, kept on the device once it was downloaded. Without an `alt` it only decorates. */
export function RasterImage({
  resizeMode = 'contain',
  alt = '',
  source,
  placeholder,
  onError,
  ...props
}: Props) {
  const address = getImageUri(source);
  const {hasFailed, markAsFailed, tries} = useImageRetry(address);
  const {isDue, endTurn} = useTurn(address);
  const isWithheld = hasFailed || (address && !isDue);
  return (
    <Image
      // A view whose picture has failed doesn't ask for it again.
      key={tries}
      // By default it is read from the disk for each view: faces would blink on every page that shows them again.
      cachePolicy="memory-disk"
      {...props}
      // With a placeholder alone, Android tells of a picture that failed.
      source={isWithheld ? placeholder : source}
      placeholder={isWithheld ? undefined : placeholder}
      onLoadEnd={endTurn}
      onError={event => {
        markAsFailed();
        onError?.(event);
      }}
      accessible={Boolean(alt)}
      // In browsers an `alt` only reaches the placeholder.
      accessibilityLabel={alt}
      contentFit={fits[resizeMode]}
      placeholderContentFit={fits[resizeMode]}
    />
  );
}
