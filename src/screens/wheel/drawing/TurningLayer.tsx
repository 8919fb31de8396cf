import {useEffect, useRef, type ReactNode} from 'react';
import Animated, {
  cancelAnimation,
  useAnimatedStyle,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';

import type {Turn} from './turning';

export type TurningLayerProps = {
  /** Runs while it is given. */
  turn?: Turn;
  /** Where the layer stands otherwise, in radians. */
  rest: number;
  /** Is told how far the layer has turned. */
  angle: SharedValue<number>;
  onArrive: () => void;
  children: ReactNode;
};

/** Turns what it holds as one picture, which is drawn once and not for each frame. */
export function TurningLayer({turn, rest, angle, onArrive, children}: TurningLayerProps) {
  const latestArrive = useRef(onArrive);
  useEffect(() => {
    latestArrive.current = onArrive;
  });
  useEffect(() => {
    if (!turn) return undefined;
    const {to, ...timing} = turn;
    const arrive = () => latestArrive.current();
    angle.set(withTiming(to, timing, hasArrived => hasArrived && scheduleOnRN(arrive)));
    return () => cancelAnimation(angle);
  }, [turn, angle]);

  const isTurning = Boolean(turn);
  const turned = useAnimatedStyle(() => ({transform: [{rotate: `${isTurning ? angle.get() : rest}rad`}]}));
  return (
    <Animated.View renderToHardwareTextureAndroid style={turned}>
      {children}
    </Animated.View>
  );
}
