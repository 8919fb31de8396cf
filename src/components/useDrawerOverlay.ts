import {useEffect, useState} from 'react';
import type {NativeScrollEvent, NativeSyntheticEvent} from 'react-native';
import {Gesture} from 'react-native-gesture-handler';
import {useAnimatedStyle, useSharedValue, withSpring, withTiming} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';

import {getAppSize} from '@/platform/dimensions';
import {navigation} from '@/platform/navigation';
import {wp} from '@/theme';

import {useGhostTapGuard} from './useGhostTapGuard';
import {useOverlayBackPress} from './useOverlayBackPress';

/** Shorter moves belong to what the sheet holds. */
const CLAIMED_AFTER = 20;
/** In milliseconds. */
const RISE = 500;

/**
 * Slides the sheet of a drawer up when its overlay opens, lets a drag move it down, and slides it away before the
 * overlay closes. The screen gives `panResponder` to the detector around its sheet.
 */
export function useDrawerOverlay({componentId}: {componentId: string}) {
  const windowHeight = getAppSize().height;
  const closingDistance = wp(20);
  const [isUp, setIsUp] = useState(true);
  const slide = useSharedValue(windowHeight);
  const drag = useSharedValue(0);
  const touchedAt = useSharedValue(0);

  useEffect(() => slide.set(withTiming(0, {duration: RISE})), [slide]);

  const close = () => {
    navigation.dismissOverlay(componentId).catch(() => {});
  };

  const dismiss = () => {
    setIsUp(false);
    slide.set(
      withTiming(windowHeight, {duration: 300}, isFinished => {
        if (isFinished) scheduleOnRN(close);
      }),
    );
  };

  useOverlayBackPress(componentId, dismiss);

  const [isScrolled, setScrolled] = useState(false);
  // Else Android's would stand still as soon as the finger leaves it.
  const [scrollGesture] = useState(() => Gesture.Native().shouldCancelWhenOutside(false));
  /** For a `DrawerScrollView` in the sheet. */
  const scrollViewProps = {
    scrollGesture,
    bounces: false,
    overScrollMode: 'never' as const,
    scrollEventThrottle: 16,
    onScroll: ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) =>
      setScrolled(nativeEvent.contentOffset.y > 0),
  };

  // A drag's own translation leaves out how far the finger moved before it was claimed.
  const panResponder = Gesture.Pan()
    .enabled(!isScrolled)
    // Phones' lists claim each finger that moves, also where they have nothing to scroll.
    .simultaneousWithExternalGesture(scrollGesture)
    .activeOffsetY(CLAIMED_AFTER)
    .onBegin(({absoluteY}) => touchedAt.set(absoluteY))
    .onUpdate(({translationY}) => {
      if (translationY > 0) drag.set(translationY);
    })
    .onEnd(({absoluteY}) => {
      if (absoluteY - touchedAt.get() > closingDistance) scheduleOnRN(dismiss);
    })
    .onFinalize(() => drag.set(withSpring(0)));

  const animatedStyle = useAnimatedStyle(() => ({
    transform: [{translateY: slide.get() + drag.get()}],
  }));

  /** For what darkens the screen behind: it comes and goes with the sheet. */
  const backdropStyle = useAnimatedStyle(() => ({
    opacity: Math.max(0, 1 - (slide.get() + drag.get()) / windowHeight),
  }));

  return {
    dismiss,
    panResponder,
    scrollViewProps,
    animatedStyle,
    backdropStyle,
    /** In place: not on its way in or out, when a tap was meant for what it covers. */
    visible: useGhostTapGuard(isUp, RISE).acceptsTaps,
  };
}
