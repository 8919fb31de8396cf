/*
 * Animates a shared value from 0 to 1 and uses it as the bar's horizontal scale.
 */
import {useEffect} from 'react';
import Animated, {Easing, useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';

import {styles} from './NagAlert.styles';

/** Progress bar that fills up in `duration` milliseconds. */
export function TimerBar({duration}: {duration: number}) {
  const progress = useSharedValue(0);
  // Linear easing keeps the bar in step with the time: at 3000 ms, it is half full after 1500 ms.
  useEffect(() => progress.set(withTiming(1, {duration, easing: Easing.linear})), [duration, progress]);
  const progressStyle = useAnimatedStyle(() => ({transform: [{scaleX: progress.get()}]}));
  return <Animated.View style={[styles.timer, progressStyle]} />;
}
