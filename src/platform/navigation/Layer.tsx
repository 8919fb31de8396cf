import type {PropsWithChildren} from 'react';
import {View} from 'react-native';

export type LayerProps = PropsWithChildren<{
  /** Hides the layer from screen readers. In browsers, also prevents focus and clicks. */
  isCovered: boolean;
  /** Makes the layer invisible in browsers. On iOS and Android, the tab navigator hides it. */
  isHidden?: boolean;
}>;

/** Wraps content that a popup or another tab can cover. Fills its parent. */
export function Layer({isCovered, children}: LayerProps) {
  return (
    <View
      // Disable view flattening. Otherwise, covering the layer would detach all screens from the window for a moment.
      collapsable={false}
      style={{flex: 1}}
      accessibilityElementsHidden={isCovered}
      importantForAccessibility={isCovered ? 'no-hide-descendants' : 'auto'}
    >
      {children}
    </View>
  );
}
