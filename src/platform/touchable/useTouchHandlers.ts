import {useLayoutEffect, useRef, type MouseEvent} from 'react';
import type {GestureResponderEvent, PressableProps} from 'react-native';

import {activeTouch} from './activeTouch';

type Options = Pick<PressableProps, 'disabled' | 'onPress'> & {onTouch?: () => void};

/** Returns handlers that call `onPress` only if the touch started on this control, as on iOS and Android. */
export function useTouchHandlers({disabled, onPress, onTouch}: Options) {
  const mountedAt = useRef(0);
  useLayoutEffect(() => void (mountedAt.current = performance.now()), []);
  return {
    onPointerDown({currentTarget, timeStamp}: {currentTarget: unknown; timeStamp: number}) {
      // Ignore touches that started before this control mounted. They were meant for the element that it replaced.
      if (timeStamp < mountedAt.current) return;
      // Ignore the touch even if the control is enabled before the touch ends, as on iOS and Android.
      if (disabled) return;
      // A nested control handles the event first and may have set `control`.
      activeTouch.control ??= currentTarget as HTMLElement;
      onTouch?.();
    },
    onPress(event: GestureResponderEvent) {
      const {currentTarget, detail} = event as unknown as MouseEvent<HTMLElement>;
      // `detail` is 0 for clicks from keyboards and screen readers.
      const hasPointer = detail > 0;
      const hasStartedHere = activeTouch.control === currentTarget;
      if (!hasPointer || hasStartedHere) onPress?.(event);
    },
  };
}
