import {Platform, StyleSheet, View, type ViewProps, type ViewStyle} from 'react-native';

import {isAndroid, isIOS} from '@/utils/platform';
import {convertHexToRGBA} from '@/utils/styles';

/** Android 11 and older don't support the `drop-shadow` filter. */
const supportsOnlyBoxShadow = () => isAndroid() && Number(Platform.Version) < 31;

type Props = ViewProps & {
  /**
   * On Android 11 and older, the shadow is a box behind the content. Use this to adjust its position and border radius.
   */
  box?: ViewStyle;
};

/**
 * Makes React Native's iOS shadow styles work on all platforms. To hide the shadow, omit `shadowColor` instead of
 * removing this component, which would remount the children.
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
