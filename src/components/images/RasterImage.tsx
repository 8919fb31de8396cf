import {Image, type ImageContentFit, type ImageProps} from 'expo-image';

import {useFailure} from './useFailure';

export type ResizeMode = 'contain' | 'cover' | 'stretch' | 'center';

const fits: {[mode in ResizeMode]: ImageContentFit} = {
  contain: 'contain',
  cover: 'cover',
  stretch: 'fill',
  center: 'scale-down',
};

type Props = Omit<
  ImageProps,
  'accessibilityLabel' | 'contentFit' | 'placeholderContentFit' | 'resizeMode'
> & {
  resizeMode?: ResizeMode;
};

const addressOf = (source: Props['source']) =>
  source && typeof source === 'object' && 'uri' in source ? source.uri : undefined;

/** A picture of pixels, kept on the device once it was downloaded. Without an `alt` it only decorates. */
export function RasterImage({resizeMode = 'contain', alt = '', source, onError, ...props}: Props) {
  const {hasFailed, giveUp, tries} = useFailure(addressOf(source));
  return (
    <Image
      // A view whose picture has failed doesn't ask for it again.
      key={tries}
      {...props}
      source={hasFailed ? undefined : source}
      onError={event => {
        giveUp();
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
