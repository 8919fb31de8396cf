import {useEffectEvent, useLayoutEffect, useRef} from 'react';
import type {EasingFunction} from 'react-native-reanimated';

import type {RotatingLayerProps} from './RotatingLayer';

/** Number of straight segments that approximate an easing curve in CSS. */
const EASING_STEPS = 200;

/** Converts a Reanimated easing function to a CSS `linear()` function. */
function toCssEasing(easing: EasingFunction) {
  const points = Array.from({length: EASING_STEPS + 1}, (_, step) => easing(step / EASING_STEPS).toFixed(5));
  return `linear(${points.join()})`;
}

/** Uses the Web Animations API, because its animations stay smooth while the main thread is busy. */
export function RotatingLayer({animation, restAngle, angle, onAnimationEnd, children}: RotatingLayerProps) {
  const layer = useRef<HTMLDivElement>(null);
  const handleAnimationEnd = useEffectEvent(onAnimationEnd);
  useLayoutEffect(() => {
    if (!animation || !layer.current) return undefined;
    const {finalRotation, duration, easing} = animation;
    const webAnimation = layer.current.animate(
      {transform: ['rotate(0rad)', `rotate(${finalRotation}rad)`]},
      {duration, easing: toCssEasing(easing), fill: 'forwards'},
    );
    let frame: number;
    const updateAngle = () => {
      const progress = Number(webAnimation.currentTime) / duration;
      angle.set(easing(progress) * finalRotation);
      frame = requestAnimationFrame(updateAngle);
    };
    updateAngle();
    webAnimation.onfinish = () => handleAnimationEnd();
    return () => {
      cancelAnimationFrame(frame);
      webAnimation.cancel();
    };
  }, [animation, angle]);
  return (
    <div ref={layer} style={{willChange: 'transform', transform: `rotate(${restAngle}rad)`}}>
      {children}
    </div>
  );
}
