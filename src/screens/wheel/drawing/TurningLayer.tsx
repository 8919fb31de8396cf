import type {ReactNode} from 'react';
import Animated, {useAnimatedStyle, type SharedValue} from 'react-native-reanimated';

import type {Turn} from './turning';

export type TurningLayerProps = {
  /** How far the wheel has turned, in radians. */
  angle: SharedValue<number>;
  /** While the wheel turns. */
  turn?: Turn;
  /** Where it stands otherwise. */
  rest: number;
  children: ReactNode;
};

/** Turns what it holds as one picture, which is drawn once and not for each frame. */
export function TurningLayer({angle, turn, rest, children}: TurningLayerProps) {
  const isTurning = Boolean(turn);
  const turned = useAnimatedStyle(() => ({transform: [{rotate: `${isTurning ? angle.get() : rest}rad`}]}));
  return (
    <Animated.View renderToHardwareTextureAndroid shouldRasterizeIOS style={turned}>
      {children}
    </Animated.View>
  );
}
