import type {ViewStyle} from 'react-native';

import {MIN_TOUCH_SIZE} from '@/platform/touchable/useTouchArea';
import {createResponsiveStyles, scaledWidth, createSharedStyles} from '@/theme';

/** Separate from `buttonShape`, whose sizes shrink in small windows. Buttons must stay large enough to tap. */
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
