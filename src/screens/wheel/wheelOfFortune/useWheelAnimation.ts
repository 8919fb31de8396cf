import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {
  useAnimatedReaction,
  useReducedMotion,
  useSharedValue,
  type SharedValue,
} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';

import {getLandingAngle, getSliceIndex, getTotalRotation} from './landing';
import type {Arc} from './makeWheel';
import type {WheelAnimation} from './wheelAnimation';

/** Duration in milliseconds. With reduced motion, the wheel doesn't rotate, and the spin ends after this time. */
const REDUCED_MOTION_DURATION = 600;

type Options = Omit<WheelAnimation, 'finalRotation'> & {
  arcs: Arc[];
  /** Index of the slice to stop on. */
  winner: number;
  /** `false` renders a wheel that never rotates. */
  shouldSpin: boolean;
  /** Minimum number of full turns. Defaults to a random number from 6 to 9. */
  minWheelSpins?: number;
  /** Receives the index of the slice under the pointer. */
  activeSegment: SharedValue<number>;
  /** Called when the slice under the pointer changes. */
  onSliceChange?: () => void;
  onEnd?: (index: number) => void;
};

/** Spins the wheel once after mounting, and stops it on the winning slice. */
export function useWheelAnimation({
  arcs,
  winner,
  shouldSpin,
  minWheelSpins,
  duration,
  easing,
  activeSegment,
  onSliceChange,
  onEnd,
}: Options) {
  const isReducedMotion = useReducedMotion();
  const angle = useSharedValue(0);
  const [landingAngle] = useState(() => getLandingAngle(arcs, winner));
  const [animation, setAnimation] = useState<WheelAnimation | undefined>(() => {
    if (!shouldSpin || isReducedMotion) return undefined;
    const turns = minWheelSpins ?? 6 + Math.floor(Math.random() * 4);
    return {finalRotation: getTotalRotation(landingAngle, turns), duration, easing};
  });
  const [isFinished, setFinished] = useState(false);

  const hasEnded = useRef(false);
  const ignoresAngle = useSharedValue(false);
  const endSpin = () => {
    if (hasEnded.current) return;
    hasEnded.current = true;
    // Ignore frames that the canceled animation may still deliver.
    ignoresAngle.set(true);
    activeSegment.set(winner);
    setAnimation(undefined);
    setFinished(true);
    onEnd?.(winner);
  };

  const handleTimeout = useEffectEvent(endSpin);
  const skipsAnimation = shouldSpin && isReducedMotion;
  useEffect(() => {
    if (!skipsAnimation) return undefined;
    activeSegment.set(winner);
    const timer = setTimeout(() => handleTimeout(), REDUCED_MOTION_DURATION);
    return () => clearTimeout(timer);
  }, [skipsAnimation, activeSegment, winner]);

  useAnimatedReaction(
    () => (ignoresAngle.get() ? undefined : getSliceIndex(arcs, angle.get())),
    slice => {
      if (slice === undefined || slice === activeSegment.get()) return;
      activeSegment.set(slice);
      if (onSliceChange) scheduleOnRN(onSliceChange);
    },
  );

  return {
    isFinished,
    isSpinning: Boolean(animation),
    /** Skips the rest of the spin. */
    endSpin,
    layerProps: {animation, angle, restAngle: shouldSpin ? landingAngle : 0, onAnimationEnd: endSpin},
  };
}
