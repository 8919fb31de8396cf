import type {ComponentPropsWithRef, ReactNode} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';

import {Touchable} from '@/platform/touchable';

export type PressableOpacityProps = Omit<ComponentPropsWithRef<typeof Touchable>, 'children' | 'style'> & {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** False keeps a disabled control's look, as while its own request runs. */
  visualDisable?: boolean;
  disabledOpacity?: number;
  activeOpacity?: number;
};

/** What every control stands on: its opacity tells whether it is pressed or disabled. */
export function PressableOpacity({
  disabled = false,
  visualDisable = true,
  disabledOpacity = 0.3,
  activeOpacity = 0.5,
  style,
  children,
  ...props
}: PressableOpacityProps) {
  const opacity = (pressed: boolean) => {
    if (disabled && visualDisable) return disabledOpacity;
    return pressed ? activeOpacity : 1;
  };
  return (
    <Touchable
      accessibilityRole="button"
      {...props}
      disabled={disabled}
      style={({pressed}) => [{opacity: opacity(pressed)}, style]}
    >
      {children}
    </Touchable>
  );
}
