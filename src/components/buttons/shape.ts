import type {ViewStyle} from 'react-native';

import {TOUCH_SIZE} from '@/platform/touchable/useTouchArea';
import {followWindow, scaledWidth, sharedStyles} from '@/theme';

/** Laid beneath a button's own styles while it is drawn: fingers don't shrink with the window. */
export const minTouchHeight = followWindow(() => ({
  height: {minHeight: Math.max(TOUCH_SIZE, scaledWidth(48))},
}));

export const buttonShape = sharedStyles({
  alignItems: 'center',
  justifyContent: 'center',
  paddingHorizontal: scaledWidth(12),
  paddingVertical: scaledWidth(8),
  borderRadius: scaledWidth(3),
  // Buttons with and without a visible border are equally large.
  borderWidth: 2,
  borderColor: 'transparent',
} satisfies ViewStyle);
