import {StyleSheet, View, type ViewProps} from 'react-native';

import {isIOS} from '@/utils/platform';
import {convertHexToRGBA} from '@/utils/styles';

/** Around a view without a background iOS draws the shadow of what is in it; elsewhere a filter does the same. */
export function FixedShadow({style, ...props}: ViewProps) {
  if (isIOS()) return <View {...props} style={style} />;

  const {
    shadowColor = '#000',
    shadowOffset = {width: 0, height: 0},
    shadowOpacity = 1,
    shadowRadius = 0,
    ...otherStyles
  } = StyleSheet.flatten(style) ?? {};
  const color = String(shadowColor);
  const paint = color.startsWith('#') ? convertHexToRGBA(color, Number(shadowOpacity)) : color;
  const filter = `drop-shadow(${shadowOffset.width}px ${shadowOffset.height}px ${shadowRadius}px ${paint})`;
  return <View {...props} style={[otherStyles, {filter}]} />;
}
