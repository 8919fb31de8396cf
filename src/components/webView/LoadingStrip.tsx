import {useEffect, useState} from 'react';
import Animated, {useAnimatedStyle, useSharedValue, withDelay, withTiming} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';

import {COLORS, createThemedStyles, wp} from '@/theme';

const {styles} = createThemedStyles({
  base: {
    strip: {
      // Over the page, which would move up when the strip goes.
      position: 'absolute',
      top: 0,
      width: '100%',
      height: wp(2.5),
      backgroundColor: COLORS.BRAND_PRIMARY,
      transformOrigin: 'left',
    },
  },
});

const ALMOST = 0.95;
const FINISH_TIME = 300;

/** Creeps on while the first page loads, then runs to its end and fades. Later pages show no strip. */
export function LoadingStrip({hasLoaded}: {hasLoaded: boolean}) {
  const [isGone, setIsGone] = useState(false);
  const progress = useSharedValue(0);
  const opacity = useSharedValue(1);

  useEffect(() => {
    if (!hasLoaded) {
      progress.set(withTiming(ALMOST, {duration: 2000}));
      return;
    }
    progress.set(withTiming(1, {duration: FINISH_TIME}));
    opacity.set(
      withDelay(
        FINISH_TIME,
        withTiming(0, {duration: 200}, () => scheduleOnRN(setIsGone, true)),
      ),
    );
  }, [hasLoaded, progress, opacity]);

  const growth = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [{scaleX: progress.get()}],
  }));

  if (isGone) return null;
  return <Animated.View accessible role="progressbar" aria-label="Loading" style={[styles.strip, growth]} />;
}
