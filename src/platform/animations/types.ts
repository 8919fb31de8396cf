import type {AnimationObject} from 'lottie-react-native';
import type {StyleProp, ViewStyle} from 'react-native';
import type {SharedValue} from 'react-native-reanimated';

/** What a JSON file of the Lottie format holds, or what `require` gives for a ".lottie" file. */
export type AnimationSource = AnimationObject | number | string;

export type AnimationProps = {
  source: AnimationSource;
  /** Begins anew whenever it has ended. */
  loop?: boolean;
  /** From 0, its start, to 1, its end. Given, the animation shows this moment and doesn't play by itself. */
  progress?: SharedValue<number>;
  /** How it fits its view: whole inside it, as is usual, or over all of it. */
  resizeMode?: 'contain' | 'cover';
  style?: StyleProp<ViewStyle>;
};
