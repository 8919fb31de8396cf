import {useEffect} from 'react';
import {Gesture} from 'react-native-gesture-handler';
import {useAnimatedStyle, useSharedValue, withSpring, withTiming} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';

import {navigation} from '@/platform/navigation';
import {wp} from '@/utils/scaling';

const SLIDE = {duration: 300};
const hiddenPosition = -wp(25);
const closingDistance = -wp(7.5);
const longestPull = wp(5);

type Options = {overlayId: string; restingOffset: number; canSwipe: boolean};

/** Slides a banner in, lets a swipe up send it away again, and removes its overlay once it is out of sight. */
export function useSlide({overlayId, restingOffset, canSwipe}: Options) {
  const position = useSharedValue(hiddenPosition);
  const drag = useSharedValue(0);

  useEffect(() => position.set(withTiming(restingOffset, SLIDE)), [position, restingOffset]);

  const remove = () => {
    navigation.dismissOverlay(overlayId).catch(() => {});
  };

  // Several causes may ask for it at once; the last one starts the slide that removes the banner.
  const slideOut = () =>
    position.set(
      withTiming(hiddenPosition, SLIDE, isFinished => {
        if (isFinished) scheduleOnRN(remove);
      }),
    );

  const swipe = Gesture.Pan()
    .enabled(canSwipe)
    .onUpdate(({translationY}) => drag.set(Math.min(translationY, longestPull)))
    .onEnd(({translationY}) => {
      if (translationY < closingDistance) scheduleOnRN(slideOut);
    })
    .onFinalize(() => drag.set(withSpring(0)));

  const slide = useAnimatedStyle(() => ({transform: [{translateY: position.get() + drag.get()}]}));

  return {slide, slideOut, swipe};
}
