import LottieView from 'lottie-react-native';
import {useEffect, useRef, type ComponentProps} from 'react';
import type {SharedValue} from 'react-native-reanimated';
import Animated, {useAnimatedProps} from 'react-native-reanimated';

import {useIsVisible} from '../visibility';
import type {AnimationProps} from './types';

export type {AnimationProps, AnimationSource} from './types';

type LottieProps = ComponentProps<typeof LottieView>;

/** Plays a Lottie animation when it mounts. Looping animations pause while they aren't visible. */
export function Animation({source, loop = false, progress, resizeMode = 'contain', style}: AnimationProps) {
  const props: LottieProps = {
    // `LottieView` accepts the number that `require` returns, but its type doesn't allow it.
    source: source as LottieProps['source'],
    loop,
    resizeMode,
    style,
    renderMode: 'HARDWARE',
    hardwareAccelerationAndroid: true,
    enableMergePathsAndroidForKitKatAndAbove: true,
  };

  return progress ? (
    <ControlledAnimation {...props} controlledProgress={progress} />
  ) : (
    <PlayingAnimation {...props} />
  );
}

function PlayingAnimation(props: LottieProps) {
  const player = useRef<LottieView>(null);
  const isVisible = useIsVisible();
  const isPlaying = !props.loop || isVisible;
  // Setting `autoPlay` to false doesn't pause a running animation.
  useEffect(() => {
    if (!isPlaying) player.current?.pause();
  }, [isPlaying]);
  return <LottieView {...props} ref={player} autoPlay={isPlaying} />;
}

const AnimatedLottieView = Animated.createAnimatedComponent(LottieView);

function ControlledAnimation({
  controlledProgress,
  ...props
}: LottieProps & {controlledProgress: SharedValue<number>}) {
  const animatedProps = useAnimatedProps(() => ({progress: controlledProgress.value}));
  return <AnimatedLottieView {...props} animatedProps={animatedProps} />;
}
