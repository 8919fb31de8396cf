import {useState} from 'react';
import type {Insets, LayoutChangeEvent, PressableProps} from 'react-native';

/** In points. The minimum width and height of a touch area, regardless of the screen size. */
export const MIN_TOUCH_SIZE = 44;

/** Returns how far a `hitSlop` extends a control on each side. */
export function toInsets(hitSlop: PressableProps['hitSlop']): Required<Insets> {
  if (typeof hitSlop === 'number') return {top: hitSlop, right: hitSlop, bottom: hitSlop, left: hitSlop};
  const {top = 0, right = 0, bottom = 0, left = 0} = hitSlop ?? {};
  return {top, right, bottom, left};
}

type Props = Pick<PressableProps, 'hitSlop' | 'onLayout'>;

/**
 * Returns props that extend the touch area of a small control to `MIN_TOUCH_SIZE`. On iOS and Android, the part of the
 * area that is outside the parent view works only after the next layout of the parent.
 */
export function useTouchArea({hitSlop, onLayout}: Props) {
  const [missingSize, setMissingSize] = useState({width: 0, height: 0});

  const measure = (event: LayoutChangeEvent) => {
    onLayout?.(event);
    const {layout} = event.nativeEvent;
    const width = Math.max(0, MIN_TOUCH_SIZE - layout.width);
    const height = Math.max(0, MIN_TOUCH_SIZE - layout.height);
    setMissingSize(size => (size.width === width && size.height === height ? size : {width, height}));
  };

  const {top, right, bottom, left} = toInsets(hitSlop);
  const horizontal = Math.max(0, missingSize.width - left - right) / 2;
  const vertical = Math.max(0, missingSize.height - top - bottom) / 2;
  const extendedHitSlop = {
    top: top + vertical,
    right: right + horizontal,
    bottom: bottom + vertical,
    left: left + horizontal,
  };
  return {hitSlop: extendedHitSlop, onLayout: measure};
}
