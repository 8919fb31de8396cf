import {Image, type ImageContentFit, type ImageProps} from 'expo-image';

export type ResizeMode = 'contain' | 'cover' | 'stretch' | 'center';

const fits: {[mode in ResizeMode]: ImageContentFit} = {
  contain: 'contain',
  cover: 'cover',
  stretch: 'fill',
  center: 'scale-down',
};

type Props = Omit<ImageProps, 'contentFit' | 'placeholderContentFit' | 'resizeMode'> & {
  resizeMode?: ResizeMode;
};

/** A picture of pixels, kept on the device once it was downloaded. */
export const RasterImage = ({resizeMode = 'contain', ...props}: Props) => (
  <Image {...props} contentFit={fits[resizeMode]} placeholderContentFit={fits[resizeMode]} />
);
