import type {PropsWithChildren} from 'react';
import {View} from 'react-native';

export type LayerProps = PropsWithChildren<{
  /** Hides the layer from screen readers. In browsers, it also can't be focused or clicked. */
  isCovered: boolean;
  /** Makes the layer invisible in browsers. On iOS and Android, the tab navigator hides it. */
  isHidden?: boolean;
}>;

/** Wraps content that a popup or another tab can cover. Fills its parent. */
export function Layer({isCovered, children}: LayerProps) {
  return (
    <View
      // Prevents view flattening, which would reparent every screen whenever the layer is covered.
      collapsable={false}
      style={{flex: 1}}
      accessibilityElementsHidden={isCovered}
      importantForAccessibility={isCovered ? 'no-hide-descendants' : 'auto'}
    >
      {children}
    </View>
  );
}
