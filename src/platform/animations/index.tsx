import LottieView from 'lottie-react-native';
import {useEffect, useRef, type ComponentProps} from 'react';
import type {SharedValue} from 'react-native-reanimated';
import Animated, {useAnimatedProps} from 'react-native-reanimated';

import {useIsVisible} from '../visibility';
import type {AnimationProps} from './types';

export type {AnimationProps, AnimationSource} from './types';

type PlayerProps = ComponentProps<typeof LottieView>;

/**
 * A vector animation. It plays once as soon as it is drawn, unless it follows a value or loops, which it does while it is
 * in sight.
 */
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

  return progress ? <Following {...props} followed={progress} /> : <Playing {...props} />;
}

/** The property starts a player, but doesn't stop it. */
function Playing(props: PlayerProps) {
  const player = useRef<LottieView>(null);
  const isInSight = useIsVisible();
  const isPlaying = !props.loop || isInSight;
  useEffect(() => {
    if (!isPlaying) player.current?.pause();
  }, [isPlaying]);
  return <LottieView {...props} ref={player} autoPlay={isPlaying} />;
}

const AnimatedPlayer = Animated.createAnimatedComponent(LottieView);

function Following({followed, ...props}: PlayerProps & {followed: SharedValue<number>}) {
  const animatedProps = useAnimatedProps(() => ({progress: followed.value}));
  return <AnimatedPlayer {...props} animatedProps={animatedProps} />;
}
