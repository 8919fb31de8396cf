import type {PropsWithChildren} from 'react';
import {View} from 'react-native';

export type LayerProps = PropsWithChildren<{
  /** If true, screen readers ignore the layer. In browsers, players also can't focus or click its content. */
  isCovered: boolean;
  /** Makes the layer invisible in browsers. On iOS and Android, the tab navigator hides it. */
  isHidden?: boolean;
}>;

/** Wraps content that a popup or another tab can cover. Fills its parent. */
export function Layer({isCovered, children}: LayerProps) {
  return (
    <View
      // Keeps the native view. React Native would otherwise remove it while the layer isn't covered, and move all
      // screens to another native parent.
      collapsable={false}
      style={{flex: 1}}
      accessibilityElementsHidden={isCovered}
      importantForAccessibility={isCovered ? 'no-hide-descendants' : 'auto'}
    >
      {children}
    </View>
  );
}
