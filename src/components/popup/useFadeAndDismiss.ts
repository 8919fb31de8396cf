import {useEffect, useRef, useState} from 'react';
import {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';

import {useGhostTapGuard} from '@/components/useGhostTapGuard';
import {navigation} from '@/platform/navigation';

const FADE = {duration: 300};

/** Fades an overlay in and out. Ignores taps for the first `tapDelay` milliseconds. */
export function useFadeAndDismiss(overlayId: string, tapDelay: number) {
  const opacity = useSharedValue(0);
  const isDismissed = useRef(false);
  const [isFadingOut, setIsFadingOut] = useState(false);

  useEffect(() => opacity.set(withTiming(1, FADE)), [opacity]);

  const close = () => {
    navigation.dismissOverlay(overlayId).catch(() => {});
  };

  const dismiss = () => {
    if (isDismissed.current) return false;
    isDismissed.current = true;
    setIsFadingOut(true);
    opacity.set(withTiming(0, FADE, () => scheduleOnRN(close)));
    return true;
  };

  const {acceptsTaps, touchProps} = useGhostTapGuard(!isFadingOut, tapDelay);

  return {
    fadeStyle: useAnimatedStyle(() => ({opacity: opacity.get()})),
    // Omit the touch handler, because it would extend the delay after each early tap.
    touchProps: {pointerEvents: touchProps.pointerEvents},
    /** False until the overlay accepts taps. True during the fade-out so that the buttons don't look disabled. */
    isReady: acceptsTaps || isFadingOut,
    /** Returns false if the overlay is already closing. */
    dismiss,
  };
}
