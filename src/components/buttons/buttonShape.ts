import type {ViewStyle} from 'react-native';

import {MIN_TOUCH_SIZE} from '@/platform/touchable/useTouchArea';
import {createResponsiveStyles, scaledWidth, createSharedStyles} from '@/theme';

/**
 * Minimum height of buttons. Not part of `buttonShape`, whose lengths shrink on small windows. Buttons would become too
 * small to tap.
 */
export const minTouchHeight = createResponsiveStyles(() => ({
  height: {minHeight: Math.max(MIN_TOUCH_SIZE, scaledWidth(48))},
}));

export const buttonShape = createSharedStyles({
  alignItems: 'center',
  justifyContent: 'center',
  paddingHorizontal: scaledWidth(12),
  paddingVertical: scaledWidth(8),
  borderRadius: scaledWidth(3),
  // Gives buttons with and without a visible border the same size.
  borderWidth: 2,
  borderColor: 'transparent',
} satisfies ViewStyle);
