import type {AnimationObject} from 'lottie-react-native';
import type {StyleProp, ViewStyle} from 'react-native';
import type {SharedValue} from 'react-native-reanimated';

/** Lottie JSON data, or the result of `require` for a ".lottie" file: a number, or a URL in browsers. */
export type AnimationSource = AnimationObject | number | string;

export type AnimationProps = {
  source: AnimationSource;
  loop?: boolean;
  /** Position from 0 (start) to 1 (end). If set, the animation doesn't play automatically. */
  progress?: SharedValue<number>;
  resizeMode?: 'contain' | 'cover';
  style?: StyleProp<ViewStyle>;
};
