/*
 * Holds a spin in a ref from the push until the wheel screen calls `onRendered`. A spin that is
 * still held when this screen comes back into view was never shown, so the effect reports it and
 * empties the ref.
 */
import {useEffect, useRef, useState} from 'react';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {useIsScreenInView, useNavigation} from '@/navigation';

import type {Spin} from '../entrySubmission/useWheelEntry';

/** Opens the wheel for a paid spin. Calls `onRenderFailed` if the player returns before the wheel has rendered. */
export function useOpenWheel(componentId: string) {
  const {push} = useNavigation(componentId);
  const isInView = useIsScreenInView();
  const [hasOpenedWheel, setHasOpenedWheel] = useState(false);
  const unrenderedSpin = useRef<Spin>(undefined);
  useEffect(() => {
    if (!isInView) return;
    unrenderedSpin.current?.onRenderFailed();
    unrenderedSpin.current = undefined;
  }, [isInView]);

  const openWheel = (spin: Spin) => {
    setHasOpenedWheel(true);
    // Set before `push`, so that an early `onRendered` can't be overwritten by this assignment.
    unrenderedSpin.current = spin;
    const onRendered = () => {
      unrenderedSpin.current = undefined;
    };
    void push({name: NAVIGATION_SCREENS.WHEELS.WHEEL_SPIN_PAGE, inputs: {...spin, onRendered}});
  };
  return {openWheel, hasOpenedWheel};
}
