import {Platform, StyleSheet, View, type ViewProps, type ViewStyle} from 'react-native';

import {isAndroid, isIOS} from '@/utils/platform';
import {convertHexToRGBA} from '@/utils/styles';

/** Before version 12 Android draws shadows only around boxes. */
const drawsOnlyBoxShadows = () => isAndroid() && Number(Platform.Version) < 31;

type Props = ViewProps & {
  /** Which box throws the shadow where only boxes can: its corners, and its place if it doesn't fill the view. */
  box?: ViewStyle;
};

/**
 * Around a view without a background iOS draws the shadow of what is in it; elsewhere a filter does the same. Without a
 * `shadowColor` there is none: so it can come and go around something that stays.
 */
export function FixedShadow({style, box, children, ...props}: Props) {
  const {
    shadowColor,
    shadowOffset = {width: 0, height: 0},
    shadowOpacity = 1,
    shadowRadius = 0,
    ...otherStyles
  } = StyleSheet.flatten(style) ?? {};
  const color = String(shadowColor ?? 'transparent');
  const paint = color.startsWith('#') ? convertHexToRGBA(color, Number(shadowOpacity)) : color;
  const shadow = `${shadowOffset.width}px ${shadowOffset.height}px ${shadowRadius}px ${paint}`;

  const isOnBox = Boolean(shadowColor) && drawsOnlyBoxShadows();
  const filter = shadowColor && !isOnBox ? `drop-shadow(${shadow})` : undefined;
  return (
    <View {...props} style={isIOS() ? style : [otherStyles, {filter}]}>
      {isOnBox && <View style={[StyleSheet.absoluteFill, {boxShadow: shadow}, box]} />}
      {children}
    </View>
  );
}
