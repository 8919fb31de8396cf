import type {EasingFunction} from 'react-native-reanimated';

export type WheelAnimation = {
  /** Rotation at the end of the animation, in radians. */
  finalRotation: number;
  /** In milliseconds. */
  duration: number;
  easing: EasingFunction;
};
