import {Image} from 'react-native';
import {Product} from '@/constants/edition';
import {scaledWidth} from '@/theme';
import type {SvgImageProps} from '../svg/getSvgDimensions';
import {ZarnMinimalLogo} from './ZarnMarks';

/** Small logo in the top bar, between the profile photo and the balance. */
export function MinimalLogo({width}: Partial<SvgImageProps>) {
  const imageWidth = width ?? scaledWidth(108);
  return Product.select({
    default: <ZarnMinimalLogo width={width} />,
    sports_tessel: (
      <Image
        source={require('@/assets/tessel/tessel_x_zarn_short.png')}
        style={{width: imageWidth, height: (imageWidth * 29) / 108}}
        resizeMode="contain"
      />
    ),
  });
}
