import {useEffectEvent, useLayoutEffect, useRef} from 'react';
import type {EasingFunction} from 'react-native-reanimated';

import type {TurningLayerProps} from './TurningLayer';

const STEPS = 200;

/** Any curve as browsers take it. */
const cssCurve = (easing: EasingFunction) =>
  `linear(${Array.from({length: STEPS + 1}, (_, step) => easing(step / STEPS).toFixed(5)).join()})`;

/**
 * The browser is told of the whole turn at once, and keeps to it however busy the page is. What follows the angle reads
 * it off that turn.
 */
export function TurningLayer({animation, restAngle, angle, onArrive, children}: TurningLayerProps) {
  const layer = useRef<HTMLDivElement>(null);
  const arrive = useEffectEvent(onArrive);
  useLayoutEffect(() => {
    if (!animation || !layer.current) return undefined;
    const {to, duration, easing} = animation;
    const run = layer.current.animate(
      {transform: ['rotate(0rad)', `rotate(${to}rad)`]},
      {duration, easing: cssCurve(easing), fill: 'forwards'},
    );
    let frame: number;
    const follow = () => {
      angle.set(easing(Number(run.currentTime) / duration) * to);
      frame = requestAnimationFrame(follow);
    };
    follow();
    run.onfinish = () => arrive();
    return () => {
      cancelAnimationFrame(frame);
      run.cancel();
    };
  }, [animation, angle]);
  return (
    <div ref={layer} style={{willChange: 'transform', transform: `rotate(${restAngle}rad)`}}>
      {children}
    </div>
  );
}
