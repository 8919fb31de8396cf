import {Image, type ImageContentFit, type ImageProps} from 'expo-image';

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

/** A picture of pixels, kept on the device once it was downloaded. Without an `alt` it only decorates. */
export const RasterImage = ({resizeMode = 'contain', alt = '', ...props}: Props) => (
  <Image
    {...props}
    accessible={Boolean(alt)}
    // In browsers an `alt` only reaches the placeholder.
    accessibilityLabel={alt}
    contentFit={fits[resizeMode]}
    placeholderContentFit={fits[resizeMode]}
  />
);
