import {useEffect, useState} from 'react';
import type {LayoutChangeEvent} from 'react-native';
import {Gesture} from 'react-native-gesture-handler';
import {useAnimatedStyle, useSharedValue, withSpring, withTiming} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';

import {navigation} from '@/platform/navigation';
import {wp} from '@/theme';

const SLIDE = {duration: 300};

type Options = {overlayId: string; restingOffset: number; canSwipe: boolean};

/** Slides a banner in, lets a swipe up send it away again, and removes its overlay once it is out of sight. */
export function useSlide({overlayId, restingOffset, canSwipe}: Options) {
  const hiddenDistance = wp(25);
  const closingDistance = -wp(7.5);
  const longestPull = wp(5);
  const shown = useSharedValue(0);
  const resting = useSharedValue(restingOffset);
  const height = useSharedValue(0);
  const drag = useSharedValue(0);
  const touchedAt = useSharedValue(0);
  const isLeaving = useSharedValue(false);

  /** It comes and goes across the title bar, whose buttons keep the taps that are meant for them. */
  const [isAnimating, setIsPassing] = useState(true);
  useEffect(() => {
    const stand = (hasArrived?: boolean) => {
      'worklet';
      if (hasArrived) scheduleOnRN(setIsPassing, false);
    };
    shown.set(withTiming(1, SLIDE, stand));
  }, [shown]);

  // Another screen, whose header reaches further down or less far.
  useEffect(() => resting.set(withTiming(restingOffset, SLIDE)), [resting, restingOffset]);

  const remove = () => {
    navigation.dismissOverlay(overlayId).catch(() => {});
  };

  /** Several causes may ask for it; only the first one does anything and is told so. */
  const slideOut = () => {
    if (isLeaving.get()) return false;
    isLeaving.set(true);
    shown.set(withTiming(0, SLIDE, () => scheduleOnRN(remove)));
    return true;
  };

  /** Nobody has touched it, so there is no second half of a tap to catch either. */
  const dismissAutomatically = () => {
    if (slideOut()) setIsPassing(true);
  };

  // A drag's own translation leaves out how far the finger moved before it counted as one.
  const swipe = Gesture.Pan()
    .enabled(canSwipe)
    .onBegin(({absoluteY}) => touchedAt.set(absoluteY))
    .onUpdate(({translationY}) => drag.set(Math.min(translationY, longestPull)))
    .onEnd(({absoluteY}) => {
      if (absoluteY - touchedAt.get() < closingDistance) scheduleOnRN(slideOut);
    })
    .onFinalize(() => drag.set(withSpring(0)));

  const slide = useAnimatedStyle(() => {
    // A long text makes a banner that would still stick out.
    const hiddenPosition = -Math.max(hiddenDistance, height.get());
    const position = hiddenPosition + (resting.get() - hiddenPosition) * shown.get();
    return {transform: [{translateY: position + drag.get()}]};
  });
  const onLayout = ({nativeEvent}: LayoutChangeEvent) => height.set(nativeEvent.layout.height);

  return {slide, isAnimating, onLayout, slideOut, dismissAutomatically, swipe};
}
