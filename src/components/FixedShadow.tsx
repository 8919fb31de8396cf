import {Platform, StyleSheet, View, type ViewProps, type ViewStyle} from 'react-native';

import {isAndroid, isIOS} from '@/utils/platform';
import {convertHexToRGBA} from '@/utils/styles';

/** Android 11 and older don't support the filter `drop-shadow`. */
const supportsOnlyBoxShadow = () => isAndroid() && Number(Platform.Version) < 31;

type Props = ViewProps & {
  /**
   * Shape of the shadow on Android 11 and older, where it can only be a box. Set the border radius, and the position if
   * the box is smaller than the view.
   */
  box?: ViewStyle;
};

/**
 * Casts a shadow around its content on all platforms, based on the shadow styles of iOS. To toggle the shadow without
 * remounting the children, set or remove `shadowColor`.
 */
export function FixedShadow({style, box, children, ...props}: Props) {
  // iOS supports these styles, and draws the shadow around the content if the view has no background.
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
