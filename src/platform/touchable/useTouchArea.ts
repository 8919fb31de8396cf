import {useState} from 'react';
import type {LayoutChangeEvent, PressableProps} from 'react-native';

/** Fingers need this many points; it doesn't shrink with the screen. */
export const MIN_TOUCH_SIZE = 44;

type Props = Pick<PressableProps, 'hitSlop' | 'onLayout'>;

/**
 * Lets a control that is drawn smaller than a finger needs reach as far beyond itself as it takes. On phones that ends with
 * the native view around it, which learns how far its content reaches only when it is laid out.
 */
export function useTouchArea({hitSlop, onLayout}: Props) {
  const [lacking, setLacking] = useState({width: 0, height: 0});

  const measure = (event: LayoutChangeEvent) => {
    onLayout?.(event);
    const {layout} = event.nativeEvent;
    const width = Math.max(0, MIN_TOUCH_SIZE - layout.width);
    const height = Math.max(0, MIN_TOUCH_SIZE - layout.height);
    setLacking(known => (known.width === width && known.height === height ? known : {width, height}));
  };

  return {hitSlop: widen(hitSlop, lacking), onLayout: measure};
}

function widen(slop: PressableProps['hitSlop'], lacking: {width: number; height: number}) {
  const {
    top = 0,
    right = 0,
    bottom = 0,
    left = 0,
  } = typeof slop === 'number' ? {top: slop, right: slop, bottom: slop, left: slop} : (slop ?? {});
  const x = Math.max(0, lacking.width - left - right) / 2;
  const y = Math.max(0, lacking.height - top - bottom) / 2;
  return {top: top + y, right: right + x, bottom: bottom + y, left: left + x};
}
