import type {PropsWithChildren} from 'react';
import {View} from 'react-native';

export type LayerProps = PropsWithChildren<{
  /** Neither touched nor read out: something lies above it. */
  isCovered: boolean;
  /** Not in sight either. Phones take hidden screens away themselves. */
  isHidden?: boolean;
}>;

/** Fills its parent and can be put out of reach. */
export function Layer({isCovered, children}: LayerProps) {
  return (
    <View
      // Else there would be a view only while it is covered, and all screens would leave the window to move into it.
      collapsable={false}
      style={{flex: 1}}
      accessibilityElementsHidden={isCovered}
      importantForAccessibility={isCovered ? 'no-hide-descendants' : 'auto'}
    >
      {children}
    </View>
  );
}
