import {useEffect, useEffectEvent, type ReactNode} from 'react';
import Animated, {
  cancelAnimation,
  useAnimatedStyle,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';

import type {WheelAnimation} from './wheelAnimation';

export type RotatingLayerProps = {
  /** Starts when this prop is set, and stops when it's removed. */
  animation?: WheelAnimation;
  /** Rotation while there is no animation, in radians. */
  restAngle: number;
  /** Receives the current rotation of the animation, in radians. */
  angle: SharedValue<number>;
  /** Called when the animation ends, but not when it's canceled. */
  onAnimationEnd: () => void;
  children: ReactNode;
};

/** Rotates its children. Android caches them as a texture to avoid redrawing them on each frame. */
export function RotatingLayer({animation, restAngle, angle, onAnimationEnd, children}: RotatingLayerProps) {
  const callOnAnimationEnd = useEffectEvent(onAnimationEnd);
  useEffect(() => {
    if (!animation) return undefined;
    const {finalRotation, ...timing} = animation;
    const handleAnimationEnd = () => callOnAnimationEnd();
    angle.set(
      withTiming(finalRotation, timing, isFinished => {
        if (isFinished) scheduleOnRN(handleAnimationEnd);
      }),
    );
    return () => cancelAnimation(angle);
  }, [animation, angle]);

  const isAnimating = Boolean(animation);
  const rotationStyle = useAnimatedStyle(() => ({
    transform: [{rotate: `${isAnimating ? angle.get() : restAngle}rad`}],
  }));
  return (
    <Animated.View renderToHardwareTextureAndroid style={rotationStyle}>
      {children}
    </Animated.View>
  );
}
