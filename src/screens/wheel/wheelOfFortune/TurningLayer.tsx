import {useEffect, useRef, type ReactNode} from 'react';
import Animated, {
  cancelAnimation,
  useAnimatedStyle,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';

import type {WheelAnimation} from './wheelAnimation';

export type TurningLayerProps = {
  /** Runs while it is given. */
  animation?: WheelAnimation;
  /** Where the layer stands otherwise, in radians. */
  restAngle: number;
  /** Is told how far the layer has turned. */
  angle: SharedValue<number>;
  onArrive: () => void;
  children: ReactNode;
};

/** Turns what it holds as one picture, which is drawn once and not for each frame. */
export function TurningLayer({animation, restAngle, angle, onArrive, children}: TurningLayerProps) {
  const latestArrive = useRef(onArrive);
  useEffect(() => {
    latestArrive.current = onArrive;
  });
  useEffect(() => {
    if (!animation) return undefined;
    const {to, ...timing} = animation;
    const arrive = () => latestArrive.current();
    angle.set(withTiming(to, timing, hasArrived => hasArrived && scheduleOnRN(arrive)));
    return () => cancelAnimation(angle);
  }, [animation, angle]);

  const isTurning = Boolean(animation);
  const turned = useAnimatedStyle(() => ({
    transform: [{rotate: `${isTurning ? angle.get() : restAngle}rad`}],
  }));
  return (
    <Animated.View renderToHardwareTextureAndroid style={turned}>
      {children}
    </Animated.View>
  );
}
