import {Platform, StyleSheet, View, type ViewProps, type ViewStyle} from 'react-native';

import {isAndroid, isIOS} from '@/utils/platform';
import {convertHexToRGBA} from '@/utils/styles';

/** Android 11 and older don't support the `drop-shadow` filter. */
const supportsOnlyBoxShadow = () => isAndroid() && Number(Platform.Version) < 31;

type Props = ViewProps & {
  /** Position and border radius of the shadow on Android 11 and older, which only support box shadows. */
  box?: ViewStyle;
};

/**
 * Makes React Native's iOS shadow styles work on all platforms. To hide the shadow, omit `shadowColor`. Removing the
 * component would remount the children.
 */
export function FixedShadow({style, box, children, ...props}: Props) {
  if (isIOS()) {
    return (
      <View {...props} style={style}>
        {children}
      </View>
    );
  }

  const {
    shadowColor,
    shadowOffset = {width: 0, height: 0},
    shadowOpacity = 1,
    shadowRadius = 0,
    ...otherStyles
  } = StyleSheet.flatten(style) ?? {};
  const color = String(shadowColor ?? 'transparent');
  const colorWithOpacity = color.startsWith('#') ? convertHexToRGBA(color, Number(shadowOpacity)) : color;
  const shadow = `${shadowOffset.width}px ${shadowOffset.height}px ${shadowRadius}px ${colorWithOpacity}`;

  const hasBoxShadow = Boolean(shadowColor) && supportsOnlyBoxShadow();
  const hasFilter = Boolean(shadowColor) && !hasBoxShadow;
  return (
    <View {...props} style={[otherStyles, {filter: hasFilter ? `drop-shadow(${shadow})` : undefined}]}>
      {hasBoxShadow && <View style={[StyleSheet.absoluteFill, {boxShadow: shadow}, box]} />}
      {children}
    </View>
  );
}
