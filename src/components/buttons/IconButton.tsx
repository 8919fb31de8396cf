/*
 * Makes an icon pressable by handing the remaining props to `PressableOpacity`.
 */
import type {ReactNode} from 'react';

import {PressableOpacity, type PressableOpacityProps} from './PressableOpacity';

type Props = Pick<PressableOpacityProps, 'onPress' | 'disabled' | 'hitSlop' | 'testID'> & {
  icon: ReactNode;
  /**
   * Required because an icon has no text to read out.
   */
  accessibilityLabel: string;
};

export const IconButton = ({icon, ...props}: Props) => <PressableOpacity {...props}>{icon}</PressableOpacity>;
