import type {EasingFunction} from 'react-native-reanimated';

/** One run of the wheel, from rest to rest. */
export type WheelAnimation = {
  /** In radians. */
  to: number;
  /** In milliseconds. */
  duration: number;
  easing: EasingFunction;
};
