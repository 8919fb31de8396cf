import {useContext, useRef, type ComponentPropsWithRef, type ReactNode} from 'react';
import type {GestureResponderEvent, StyleProp, ViewStyle} from 'react-native';

import {RowIdContext} from '@/components/lists/RowIdContext';
import {useQueuedHandler} from '@/components/useQueuedHandler';
import {Touchable} from '@/platform/touchable';
import {detectDoubleTap} from '@/platform/touchable/doubleTaps';

export type PressableOpacityProps = Omit<ComponentPropsWithRef<typeof Touchable>, 'children' | 'style'> & {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** Set this to false to keep the disabled control at full opacity, for example during a request. */
  visualDisable?: boolean;
  disabledOpacity?: number;
  activeOpacity?: number;
  /** Ignores the second tap of a double tap. Set this for toggles and for controls that may move between taps. */
  countsDoubleTapOnce?: boolean;
};

/**
 * Ignores the second press if a busy device delivers two at once, before the first one can disable the control or open
 * a screen.
 */
function useSinglePress(onPress: (event: GestureResponderEvent) => void, countsDoubleTapOnce: boolean) {
  const queuePress = useQueuedHandler(onPress);
  const isHandlingPress = useRef(false);
  return (event: GestureResponderEvent) => {
    if (isHandlingPress.current) return;
    isHandlingPress.current = true;
    // Accept presses again after the current task.
    void Promise.resolve().then(() => (isHandlingPress.current = false));

    // Call this for every press, because it also records the press. The ref identifies the control.
    const isDoubleTap = detectDoubleTap(isHandlingPress, event);
    if (isDoubleTap && countsDoubleTapOnce) return;
    queuePress(event);
  };
}

/** A symbol, because `undefined` is the row ID outside of lists. */
const noTouch = Symbol('noTouch');

/** Ignores a tap if the list has recycled the control for another row since the touch started. */
function useRecycledRowGuard(onPress: PressableOpacityProps['onPress']) {
  const row = useContext(RowIdContext);
  const touchedRowRef = useRef<unknown>(noTouch);
  return {
    onTouch: () => {
      touchedRowRef.current = row;
    },
    // If the player scrolls instead of tapping, `onPress` isn't called.
    onTouchCancel: () => {
      touchedRowRef.current = noTouch;
    },
    onPress: (event: GestureResponderEvent) => {
      const touchedRow = touchedRowRef.current;
      touchedRowRef.current = noTouch;
      // Keyboards and screen readers press controls without a touch.
      if (touchedRow === noTouch || touchedRow === row) onPress?.(event);
    },
  };
}

/** Base component for all buttons. Fades while it's pressed or disabled. */
export function PressableOpacity({
  disabled = false,
  visualDisable = true,
  disabledOpacity = 0.3,
  activeOpacity = 0.5,
  countsDoubleTapOnce = false,
  onPress,
  style,
  children,
  ...props
}: PressableOpacityProps) {
  const {onPress: onGuardedPress, ...touchHandlers} = useRecycledRowGuard(disabled ? undefined : onPress);
  const handlePress = useSinglePress(onGuardedPress, countsDoubleTapOnce);
  const getOpacity = (pressed: boolean) => {
    if (disabled && visualDisable) return disabledOpacity;
    return pressed ? activeOpacity : 1;
  };
  return (
    <Touchable
      accessibilityRole="button"
      {...props}
      disabled={disabled}
      // By default, Android fades each child separately, so overlapping children show through each other.
      needsOffscreenAlphaCompositing={Boolean(disabled)}
      {...(onPress && {...touchHandlers, onPress: handlePress})}
      style={({pressed}) => [{opacity: getOpacity(pressed)}, style]}
    >
      {children}
    </Touchable>
  );
}
