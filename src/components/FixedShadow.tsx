import {Platform, StyleSheet, View, type ViewProps, type ViewStyle} from 'react-native';

import {isAndroid, isIOS} from '@/utils/platform';
import {convertHexToRGBA} from '@/utils/styles';

/** Android 11 and older don't support the filter `drop-shadow`. */
const supportsOnlyBoxShadow = () => isAndroid() && Number(Platform.Version) < 31;

type Props = ViewProps & {
  /**
   * On Android 11 and older, only boxes can have a shadow. Set the border radius of the box, and its position if it's
   * smaller than the view.
   */
  box?: ViewStyle;
};

/**
 * Draws the same shadow around the view's content on all platforms, based on the shadow styles of iOS. Without a
 * `shadowColor` there is no shadow, so it can be turned on and off without remounting the children.
 */
export function FixedShadow({style, box, children, ...props}: Props) {
  // If a view has no background, iOS draws the shadow of its content.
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
