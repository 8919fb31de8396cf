import type {ViewStyle} from 'react-native';

import {TOUCH_SIZE} from '@/platform/touchable/useTouchArea';
import {scaledWidth, sharedStyles} from '@/theme';

export const buttonShape = sharedStyles({
  minHeight: Math.max(TOUCH_SIZE, scaledWidth(48)),
  alignItems: 'center',
  justifyContent: 'center',
  paddingHorizontal: scaledWidth(12),
  paddingVertical: scaledWidth(8),
  borderRadius: scaledWidth(3),
  // Buttons with and without a visible border are equally large.
  borderWidth: 2,
  borderColor: 'transparent',
} satisfies ViewStyle);
