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
      style={{flex: 1}}
      accessibilityElementsHidden={isCovered}
      importantForAccessibility={isCovered ? 'no-hide-descendants' : 'auto'}
    >
      {children}
    </View>
  );
}
