import {useLayoutEffect, useRef} from 'react';
import type {EasingFunction} from 'react-native-reanimated';

import type {TurningLayerProps} from './TurningLayer';

const STEPS = 200;

/** Any curve as browsers take it. */
const cssCurve = (easing: EasingFunction) =>
  `linear(${Array.from({length: STEPS + 1}, (_, step) => easing(step / STEPS).toFixed(5)).join()})`;

/** The browser is told of the whole turn at once, and keeps to it however busy the page is. */
export function TurningLayer({turn, rest, children}: TurningLayerProps) {
  const layer = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    if (!turn) return undefined;
    const {to, duration, easing} = turn;
    const run = layer.current?.animate(
      {transform: ['rotate(0rad)', `rotate(${to}rad)`]},
      {duration, easing: cssCurve(easing), fill: 'forwards'},
    );
    return () => run?.cancel();
  }, [turn]);
  return (
    <div ref={layer} style={{willChange: 'transform', transform: `rotate(${rest}rad)`}}>
      {children}
    </div>
  );
}
