import {useRef, type ComponentPropsWithRef, type ReactNode} from 'react';
import type {GestureResponderEvent, StyleProp, ViewStyle} from 'react-native';

import {Touchable} from '@/platform/touchable';

export type PressableOpacityProps = Omit<ComponentPropsWithRef<typeof Touchable>, 'children' | 'style'> & {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** False keeps a disabled control's look, as while its own request runs. */
  visualDisable?: boolean;
  disabledOpacity?: number;
  activeOpacity?: number;
};

/**
 * A busy phone hands on both halves of a double tap at once, before the first could disable its control or open the
 * next screen. The second one was meant for neither.
 */
function useSinglePress(onPress: PressableOpacityProps['onPress']) {
  const isAnswering = useRef(false);
  return (event: GestureResponderEvent) => {
    if (isAnswering.current) return;
    isAnswering.current = true;
    // What the first press changes is drawn by then.
    void Promise.resolve().then(() => (isAnswering.current = false));
    onPress?.(event);
  };
}

/** What every control stands on: its opacity tells whether it is pressed or disabled. */
export function PressableOpacity({
  disabled = false,
  visualDisable = true,
  disabledOpacity = 0.3,
  activeOpacity = 0.5,
  onPress,
  style,
  children,
  ...props
}: PressableOpacityProps) {
  const press = useSinglePress(onPress);
  const opacity = (pressed: boolean) => {
    if (disabled && visualDisable) return disabledOpacity;
    return pressed ? activeOpacity : 1;
  };
  return (
    <Touchable
      accessibilityRole="button"
      {...props}
      disabled={disabled}
      onPress={onPress && press}
      style={({pressed}) => [{opacity: opacity(pressed)}, style]}
    >
      {children}
    </Touchable>
  );
}
