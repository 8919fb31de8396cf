import {useEffect, type ReactNode} from 'react';
import Animated, {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';

import {keyboard} from '@/platform/keyboard';
import {wp} from '@/theme';

import {styles} from './hero.styles';

type Props = {
  children: ReactNode;
  /** The height that is left while the keyboard shows. */
  offset?: number;
  duration?: number;
  disableKeyboardAnimation?: boolean;
  /** Lower on shorter screens. */
  dynamicAspectRatio?: boolean;
  aspectRatio?: number;
};

/** The area at the top of a form; it makes room for the keyboard. */
export function HeroHeader({
  children,
  offset = 0,
  duration = 250,
  disableKeyboardAnimation = false,
  dynamicAspectRatio = true,
  aspectRatio,
}: Props) {
  const shape = dynamicAspectRatio ? styles.header : styles.fixedHeader;
  const height = wp(100) / (aspectRatio ?? shape.aspectRatio);
  const folded = useSharedValue(0);

  useEffect(() => {
    if (disableKeyboardAnimation) return undefined;
    const foldTo = (value: number) => () => folded.set(withTiming(value, {duration}));
    const subscriptions = [keyboard.onShow(foldTo(1)), keyboard.onHide(foldTo(0))];
    return () => subscriptions.forEach(unsubscribe => unsubscribe());
  }, [disableKeyboardAnimation, duration, folded]);

  const room = useAnimatedStyle(() => ({height: height + (offset - height) * folded.get()}));
  const shift = useAnimatedStyle(() => ({transform: [{translateY: (offset - height) * folded.get()}]}));

  return (
    <Animated.View style={[styles.room, room]}>
      <Animated.View style={[styles.content, {height}, shift]}>{children}</Animated.View>
    </Animated.View>
  );
}
