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

/** How long a wheel that doesn't turn is looked at before it tells. */
const STILL_MOMENT = 600;

type Options = Omit<WheelAnimation, 'to'> & {
  arcs: Arc[];
  /** The index of the slice to stop on. */
  winner: number;
  /** A wheel without it stays where it is. */
  hasSpin: boolean;
  /** Full turns before it lands. */
  minWheelSpins?: number;
  /** Is given the slice under the pointer. */
  activeSegment: SharedValue<number>;
  /** For each slice that passes the pointer. */
  onPass?: () => void;
  onEnd?: (index: number) => void;
};

const someTurns = () => 6 + Math.floor(Math.random() * 4);

/** Turns a new wheel once, until the winner is under the pointer. */
export function useWheelAnimation({
  arcs,
  winner,
  hasSpin,
  minWheelSpins = someTurns(),
  duration,
  easing,
  activeSegment,
  onPass,
  onEnd,
}: Options) {
  const isStill = useReducedMotion();
  const angle = useSharedValue(0);
  const [landing] = useState(() => getLandingAngle(arcs, winner));
  const [turn, setTurn] = useState<WheelAnimation | undefined>(
    hasSpin && !isStill ? {to: getTotalRotation(landing, minWheelSpins), duration, easing} : undefined,
  );
  const [isFinished, setFinished] = useState(false);

  const hasEnded = useRef(false);
  const hasLanded = useSharedValue(false);
  const end = () => {
    if (hasEnded.current) return;
    hasEnded.current = true;
    // Frames of the turn may still be on their way.
    hasLanded.set(true);
    activeSegment.set(winner);
    setTurn(undefined);
    setFinished(true);
    onEnd?.(winner);
  };

  const endSoon = useEffectEvent(end);
  const showsAtOnce = hasSpin && isStill;
  useEffect(() => {
    if (!showsAtOnce) return undefined;
    activeSegment.set(winner);
    const timer = setTimeout(() => endSoon(), STILL_MOMENT);
    return () => clearTimeout(timer);
  }, [showsAtOnce, activeSegment, winner]);

  useAnimatedReaction(
    () => (hasLanded.get() ? undefined : getSliceIndex(arcs, angle.get())),
    slice => {
      if (slice === undefined || slice === activeSegment.get()) return;
      activeSegment.set(slice);
      if (onPass) scheduleOnRN(onPass);
    },
  );

  return {
    isFinished,
    isTurning: Boolean(turn),
    /** Its own end, or the player's who doesn't want to wait for it. */
    end,
    layerProps: {animation: turn, angle, restAngle: hasSpin ? landing : 0, onArrive: end},
  };
}
