import {Platform} from 'react-native';

import {ifGestureNavigation} from '@/utils/device';

/** More than the system's own bar has, for what has a height of its own there. Browsers would scroll into such room. */
export const BOTTOM_OVERLAP = Platform.OS === 'web' ? 0 : 100;

/**
 * For what stands at the lower edge and has a colour of its own. Screens and drawers end above the system's bar, and this
 * lets the colour go on beneath it. iPhones keep some room around theirs already.
 */
export const getBottomInsetStyle = (padding = 0) => ({
  marginBottom: -BOTTOM_OVERLAP,
  paddingBottom: BOTTOM_OVERLAP + ifGestureNavigation(Math.min(8, padding), padding),
});
