import type {ReactNode} from 'react';

import {PressableOpacity, type PressableOpacityProps} from './PressableOpacity';

/** Makes the smallest icons, 18 points wide, large enough to hit. */
const ICON_SLOP = 13;

type Props = Pick<PressableOpacityProps, 'onPress' | 'disabled' | 'hitSlop' | 'testID'> & {
  icon: ReactNode;
  /** Says what the icon shows. */
  accessibilityLabel: string;
};

export function IconButton({icon, hitSlop = ICON_SLOP, ...props}: Props) {
  return (
    <PressableOpacity {...props} hitSlop={hitSlop}>
      {icon}
    </PressableOpacity>
  );
}
