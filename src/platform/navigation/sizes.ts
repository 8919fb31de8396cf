/*
 * Holds bar heights and the latest safe area insets for code that needs them without a hook.
 */
import {Platform} from 'react-native';
import type {EdgeInsets} from 'react-native-safe-area-context';

/** Height of the platform's native top bars, in points. */
export const topBarHeight = Platform.OS === 'ios' ? 44 : 56;
export const tabBarHeight = 56;

let insets: EdgeInsets = {top: 0, right: 0, bottom: 0, left: 0};

export function setInsets(measuredInsets: EdgeInsets) {
  insets = measuredInsets;
}

export const getStatusBarHeight = () => insets.top;
/**
 * A bottom inset of 34 gives 90.
 */
export const getBottomTabsHeight = () => tabBarHeight + insets.bottom;
