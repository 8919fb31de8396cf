import {useEffect, useRef} from 'react';
import {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';

import {navigation} from '@/platform/navigation';

const FADE = {duration: 300};

/** Fades an overlay in, and out again before it goes. Only the first call of `dismiss` does anything and says so. */
export function useFadeAndDismiss(overlayId: string) {
  const opacity = useSharedValue(0);
  const isLeaving = useRef(false);

  useEffect(() => opacity.set(withTiming(1, FADE)), [opacity]);

  const remove = () => {
    navigation.dismissOverlay(overlayId).catch(() => {});
  };

  const dismiss = () => {
    if (isLeaving.current) return false;
    isLeaving.current = true;
    opacity.set(withTiming(0, FADE, () => scheduleOnRN(remove)));
    return true;
  };

  return {fade: useAnimatedStyle(() => ({opacity: opacity.get()})), dismiss};
}
