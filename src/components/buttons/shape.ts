import type {ViewStyle} from 'react-native';

import {MIN_TOUCH_SIZE} from '@/platform/touchable/useTouchArea';
import {createResponsiveStyles, scaledWidth, createSharedStyles} from '@/theme';

/** Laid beneath a button's own styles while it is drawn: fingers don't shrink with the window. */
export const minTouchHeight = createResponsiveStyles(() => ({
  height: {minHeight: Math.max(MIN_TOUCH_SIZE, scaledWidth(48))},
}));

export const buttonShape = createSharedStyles({
  alignItems: 'center',
  justifyContent: 'center',
  paddingHorizontal: scaledWidth(12),
  paddingVertical: scaledWidth(8),
  borderRadius: scaledWidth(3),
  // Buttons with and without a visible border are equally large.
  borderWidth: 2,
  borderColor: 'transparent',
} satisfies ViewStyle);
