import {Platform} from 'react-native';

import {ifGestureNavigation} from '@/utils/device';

/**
 * How far elements at the bottom edge extend behind the system bar, in points. If an element has a fixed height, add
 * this value to it. The value is 0 in browsers, where players could scroll to the extra area.
 */
export const BOTTOM_OVERLAP = Platform.OS === 'web' ? 0 : 100;

/**
 * Extends an element at the bottom edge so that its background fills the area behind the system bar. On iPhones
 * without a home button, the padding is at most 8 points, because the bar already adds space.
 */
export const getBottomInsetStyle = (padding = 0) => ({
  marginBottom: -BOTTOM_OVERLAP,
  paddingBottom: BOTTOM_OVERLAP + ifGestureNavigation(Math.min(8, padding), padding),
});
