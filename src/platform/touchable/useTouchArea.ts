import {useState} from 'react';
import type {Insets, LayoutChangeEvent, PressableProps} from 'react-native';

/** Minimum width and height of a touch area, in points. */
export const MIN_TOUCH_SIZE = 44;

export function toInsets(hitSlop: PressableProps['hitSlop']): Required<Insets> {
  if (typeof hitSlop === 'number') return {top: hitSlop, right: hitSlop, bottom: hitSlop, left: hitSlop};
  const {top = 0, right = 0, bottom = 0, left = 0} = hitSlop ?? {};
  return {top, right, bottom, left};
}

type Props = Pick<PressableProps, 'hitSlop' | 'onLayout'>;

/**
 * Returns props that extend the touch area of small controls to `MIN_TOUCH_SIZE`. On iOS and Android, the area may end
 * at the edge of the parent view until the parent's next layout.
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
