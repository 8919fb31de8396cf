import {Image} from 'react-native';
import {Product} from '@/constants/edition';
import {scaledWidth} from '@/theme';
import type {SvgImageProps} from '../svg/getSvgDimensions';
import {ZarnMinimalLogo} from './ZarnMarks';

/** The small logo between the profile picture and the balance. */
export function MinimalLogo({width}: Partial<SvgImageProps>) {
  const rasterWidth = width ?? scaledWidth(108);
  return Product.select({
    default: <ZarnMinimalLogo width={width} />,
    sports_tessel: (
      <Image
        source={require('@/assets/tessel/tessel_x_zarn_short.png')}
        style={{width: rasterWidth, height: (rasterWidth * 29) / 108}}
        resizeMode="contain"
      />
    ),
  });
}
