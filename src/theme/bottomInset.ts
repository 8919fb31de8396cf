import {Platform} from 'react-native';

import {ifGestureNavigation} from '@/utils/device';

/**
 * In points. Elements at the bottom edge extend behind the system bar by this distance, so elements with a fixed height
 * must add it. Browsers use 0, because players could scroll to the extra area.
 */
export const BOTTOM_OVERLAP = Platform.OS === 'web' ? 0 : 100;

/**
 * Extends the background of an element at the bottom edge behind the system bar, because screens and drawers end above
 * that bar. On iPhones without a home button, the padding is at most 8 points, because the bar already adds space.
 */
export const getBottomInsetStyle = (padding = 0) => ({
  marginBottom: -BOTTOM_OVERLAP,
  paddingBottom: BOTTOM_OVERLAP + ifGestureNavigation(Math.min(8, padding), padding),
});
