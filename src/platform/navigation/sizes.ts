import {Platform} from 'react-native';
import type {EdgeInsets} from 'react-native-safe-area-context';

/** What players know from their platform's own bars. */
export const topBarHeight = Platform.OS === 'ios' ? 44 : 56;
export const tabBarHeight = 56;

let insets: EdgeInsets = {top: 0, right: 0, bottom: 0, left: 0};

export function setInsets(measured: EdgeInsets) {
  insets = measured;
}

export const getStatusBarHeight = () => insets.top;
export const getBottomTabsHeight = () => tabBarHeight + insets.bottom;
