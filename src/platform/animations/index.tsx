import LottieView from 'lottie-react-native';
import type {ComponentProps} from 'react';
import type {SharedValue} from 'react-native-reanimated';
import Animated, {useAnimatedProps} from 'react-native-reanimated';

import type {AnimationProps} from './types';

export type {AnimationProps, AnimationSource} from './types';

type PlayerProps = ComponentProps<typeof LottieView>;

/** A vector animation. It plays once as soon as it is drawn, unless it loops or follows a value. */
export function Animation({source, loop = false, progress, resizeMode = 'contain', style}: AnimationProps) {
  const props: PlayerProps = {
    // The player takes what `require` gives, too; only its types don't know.
    source: source as PlayerProps['source'],
    loop,
    resizeMode,
    style,
    renderMode: 'HARDWARE',
    hardwareAccelerationAndroid: true,
    enableMergePathsAndroidForKitKatAndAbove: true,
  };

  return progress ? <Following {...props} followed={progress} /> : <LottieView {...props} autoPlay />;
}

const AnimatedPlayer = Animated.createAnimatedComponent(LottieView);

function Following({followed, ...props}: PlayerProps & {followed: SharedValue<number>}) {
  const animatedProps = useAnimatedProps(() => ({progress: followed.value}));
  return <AnimatedPlayer {...props} animatedProps={animatedProps} />;
}
