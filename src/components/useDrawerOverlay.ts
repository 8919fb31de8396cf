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

/** Distance in points. Shorter drags are handled by the sheet's content. */
const MIN_DRAG_DISTANCE = 20;
/** Animation times in milliseconds. */
const SLIDE_IN_DURATION = 500;
const SLIDE_OUT_DURATION = 300;

/**
 * Animates a drawer's sheet when its overlay opens and closes. Pass `panResponder` to the `GestureDetector` around the
 * sheet so that players can close it by dragging it down.
 */
export function useDrawerOverlay({componentId}: {componentId: string}) {
  const windowHeight = getAppSize().height;
  const closingDistance = wp(20);
  const [isOpen, setIsOpen] = useState(true);
  const slideOffset = useSharedValue(windowHeight);
  const dragOffset = useSharedValue(0);
  const touchStartY = useSharedValue(0);

  useEffect(() => slideOffset.set(withTiming(0, {duration: SLIDE_IN_DURATION})), [slideOffset]);

  const closeOverlay = () => {
    navigation.dismissOverlay(componentId).catch(() => {});
  };

  const dismiss = () => {
    setIsOpen(false);
    slideOffset.set(
      withTiming(windowHeight, {duration: SLIDE_OUT_DURATION}, isFinished => {
        if (isFinished) scheduleOnRN(closeOverlay);
      }),
    );
  };

  useOverlayBackPress(componentId, dismiss);

  const [isScrolled, setIsScrolled] = useState(false);
  // By default, Android stops scrolling as soon as the finger leaves the scroll view.
  const [scrollGesture] = useState(() => Gesture.Native().shouldCancelWhenOutside(false));
  /** Props for a `DrawerScrollView` in the sheet. */
  const scrollViewProps = {
    scrollGesture,
    bounces: false,
    overScrollMode: 'never' as const,
    scrollEventThrottle: 16,
    onScroll: ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) =>
      setIsScrolled(nativeEvent.contentOffset.y > 0),
  };

  const panResponder = Gesture.Pan()
    .enabled(!isScrolled)
    // Lets the player drag the sheet by its scroll view. Native scroll views capture all drags, even if there is
    // nothing to scroll.
    .simultaneousWithExternalGesture(scrollGesture)
    .activeOffsetY(MIN_DRAG_DISTANCE)
    .onBegin(({absoluteY}) => touchStartY.set(absoluteY))
    .onUpdate(({translationY}) => {
      if (translationY > 0) dragOffset.set(translationY);
    })
    .onEnd(({absoluteY}) => {
      // `translationY` doesn't include the distance before the gesture was recognized.
      const dragDistance = absoluteY - touchStartY.get();
      if (dragDistance > closingDistance) scheduleOnRN(dismiss);
    })
    .onFinalize(() => dragOffset.set(withSpring(0)));

  const animatedStyle = useAnimatedStyle(() => ({
    transform: [{translateY: slideOffset.get() + dragOffset.get()}],
  }));

  const backdropStyle = useAnimatedStyle(() => ({
    opacity: Math.max(0, 1 - (slideOffset.get() + dragOffset.get()) / windowHeight),
  }));

  const {acceptsTaps} = useGhostTapGuard(isOpen, SLIDE_IN_DURATION);

  return {
    dismiss,
    panResponder,
    scrollViewProps,
    animatedStyle,
    backdropStyle,
    /** Whether the sheet accepts taps. False while it slides, because taps could be meant for the screen behind it. */
    visible: acceptsTaps,
  };
}
