import {useEffect, useState} from 'react';
import Animated, {useAnimatedStyle, useSharedValue, withDelay, withTiming} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';

import {COLORS, createThemedStyles, wp} from '@/theme';

const {styles} = createThemedStyles({
  base: {
    bar: {
      // Prevents the page from moving up when the bar disappears.
      position: 'absolute',
      top: 0,
      width: '100%',
      height: wp(2.5),
      backgroundColor: COLORS.BRAND_PRIMARY,
      transformOrigin: 'left',
    },
  },
});

/** How far the bar fills before the page has loaded. */
const LOADING_PROGRESS = 0.95;
/** Animation times in milliseconds. */
const LOADING_DURATION = 2000;
const COMPLETION_DURATION = 300;
const FADE_DURATION = 200;

/** Progress bar for the first page load. Stays hidden for later pages. */
export function PageProgressBar({hasLoaded}: {hasLoaded: boolean}) {
  const [isHidden, setIsHidden] = useState(false);
  const progress = useSharedValue(0);
  const opacity = useSharedValue(1);

  useEffect(() => {
    if (!hasLoaded) {
      progress.set(withTiming(LOADING_PROGRESS, {duration: LOADING_DURATION}));
      return;
    }
    progress.set(withTiming(1, {duration: COMPLETION_DURATION}));
    const fadeOut = withTiming(0, {duration: FADE_DURATION}, () => scheduleOnRN(setIsHidden, true));
    opacity.set(withDelay(COMPLETION_DURATION, fadeOut));
  }, [hasLoaded, progress, opacity]);

  const progressStyle = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [{scaleX: progress.get()}],
  }));

  if (isHidden) return null;
  return (
    <Animated.View accessible role="progressbar" aria-label="Loading" style={[styles.bar, progressStyle]} />
  );
}
