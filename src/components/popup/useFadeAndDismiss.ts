import {useEffect, useRef, useState} from 'react';
import {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';

import {useGhostTapGuard} from '@/components/useGhostTapGuard';
import {navigation} from '@/platform/navigation';

const FADE = {duration: 300};

/**
 * Fades an overlay in, and out again before it goes. Only the first call of `dismiss` does anything and says so. Until
 * so many milliseconds have passed it takes no presses.
 */
export function useFadeAndDismiss(overlayId: string, pressableAfter: number) {
  const opacity = useSharedValue(0);
  const isDismissed = useRef(false);
  const [isLeaving, setIsLeaving] = useState(false);

  useEffect(() => opacity.set(withTiming(1, FADE)), [opacity]);

  const remove = () => {
    navigation.dismissOverlay(overlayId).catch(() => {});
  };

  const dismiss = () => {
    if (isDismissed.current) return false;
    isDismissed.current = true;
    setIsLeaving(true);
    opacity.set(withTiming(0, FADE, () => scheduleOnRN(remove)));
    return true;
  };

  const {acceptsTaps, touchProps} = useGhostTapGuard(!isLeaving, pressableAfter);

  return {
    fade: useAnimatedStyle(() => ({opacity: opacity.get()})),
    // Further taps don't put it off: who presses an answer again because nothing has happened means it.
    touchProps: {pointerEvents: touchProps.pointerEvents},
    /** Not on the way out, when nothing looks unready. */
    isReady: acceptsTaps || isLeaving,
    dismiss,
  };
}
