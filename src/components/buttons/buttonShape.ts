import type {ViewStyle} from 'react-native';

import {MIN_TOUCH_SIZE} from '@/platform/touchable/useTouchArea';
import {createResponsiveStyles, scaledWidth, createSharedStyles} from '@/theme';

/** Keeps buttons large enough to tap. Separate from `buttonShape`, because lengths there shrink in small windows. */
export const minTouchHeight = createResponsiveStyles(() => ({
  height: {minHeight: Math.max(MIN_TOUCH_SIZE, scaledWidth(48))},
}));

export const buttonShape = createSharedStyles({
  alignItems: 'center',
  justifyContent: 'center',
  paddingHorizontal: scaledWidth(12),
  paddingVertical: scaledWidth(8),
  borderRadius: scaledWidth(3),
  // Keeps buttons the same size with and without a visible border.
  borderWidth: 2,
  borderColor: 'transparent',
} satisfies ViewStyle);
