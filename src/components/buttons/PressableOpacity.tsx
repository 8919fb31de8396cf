import type {ComponentPropsWithRef, ReactNode} from 'react';
import {Pressable, type StyleProp, type ViewStyle} from 'react-native';

import {HitArea} from './HitArea';

export type PressableOpacityProps = Omit<ComponentPropsWithRef<typeof Pressable>, 'children' | 'style'> & {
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
    <Pressable
      accessibilityRole="button"
      {...props}
      disabled={disabled}
      style={({pressed}) => [{opacity: opacity(pressed)}, style]}
    >
      <HitArea slop={props.hitSlop} />
      {children}
    </Pressable>
  );
}
