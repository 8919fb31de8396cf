import {useEffect, useState} from 'react';
import type {LayoutChangeEvent} from 'react-native';
import {Gesture} from 'react-native-gesture-handler';
import {useAnimatedStyle, useSharedValue, withSpring, withTiming} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';

import {navigation} from '@/platform/navigation';
import {wp} from '@/theme';

/** In milliseconds. */
const SLIDE = {duration: 300};

type Options = {
  overlayId: string;
  /** Distance between the top of the screen and the banner, in points. */
  topOffset: number;
  canSwipe: boolean;
};

/** Slides a banner in and out at the top of the screen, then closes its overlay. */
export function useBannerAnimation({overlayId, topOffset, canSwipe}: Options) {
  const minHiddenDistance = wp(25);
  const closingDistance = wp(7.5);
  const maxPullDown = wp(5);
  /** 0 is off-screen, 1 is in place. */
  const slideProgress = useSharedValue(0);
  const animatedTopOffset = useSharedValue(topOffset);
  const bannerHeight = useSharedValue(0);
  const dragOffset = useSharedValue(0);
  const touchStartY = useSharedValue(0);
  const isClosing = useSharedValue(false);

  /** False while the banner slides across the top bar so that taps reach the buttons behind it. */
  const [isTouchable, setIsTouchable] = useState(false);
  useEffect(() => {
    slideProgress.set(
      withTiming(1, SLIDE, isFinished => {
        if (isFinished) scheduleOnRN(setIsTouchable, true);
      }),
    );
  }, [slideProgress]);

  useEffect(() => animatedTopOffset.set(withTiming(topOffset, SLIDE)), [animatedTopOffset, topOffset]);

  const removeOverlay = () => {
    navigation.dismissOverlay(overlayId).catch(() => {});
  };

  /** Returns false if the banner is already closing so that a double tap opens its link only once. */
  const slideOut = () => {
    if (isClosing.get()) return false;
    isClosing.set(true);
    slideProgress.set(withTiming(0, SLIDE, () => scheduleOnRN(removeOverlay)));
    return true;
  };

  /**
   * Closes the banner and lets touches through immediately. After a tap, use `slideOut` instead so that a double tap
   * doesn't hit the top bar.
   */
  const dismissAutomatically = () => {
    if (slideOut()) setIsTouchable(false);
  };

  const swipe = Gesture.Pan()
    .enabled(canSwipe)
    .onBegin(({absoluteY}) => touchStartY.set(absoluteY))
    .onUpdate(({translationY}) => dragOffset.set(Math.min(translationY, maxPullDown)))
    .onEnd(({absoluteY}) => {
      // `translationY` doesn't include the distance before the gesture was recognized.
      const swipeDistance = touchStartY.get() - absoluteY;
      if (swipeDistance > closingDistance) scheduleOnRN(slideOut);
    })
    .onFinalize(() => dragOffset.set(withSpring(0)));

  const slideStyle = useAnimatedStyle(() => {
    // Long text can make the banner taller than `minHiddenDistance`.
    const hiddenOffset = -Math.max(minHiddenDistance, bannerHeight.get());
    const offset = hiddenOffset + (animatedTopOffset.get() - hiddenOffset) * slideProgress.get();
    return {transform: [{translateY: offset + dragOffset.get()}]};
  });
  const onLayout = ({nativeEvent}: LayoutChangeEvent) => bannerHeight.set(nativeEvent.layout.height);

  return {slideStyle, isTouchable, onLayout, slideOut, dismissAutomatically, swipe};
}
