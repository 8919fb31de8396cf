/*
 * Turns each change of level or progress into timed sequences for three shared values, plus a
 * timer that updates the shown level. `displayed` holds the state in which the last animation
 * ended, and the next plan starts from it. It moves on only in `finish`, so changes that arrive
 * while `canAnimate` is false add up to one animation.
 */
import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {useSharedValue, withDelay, withSequence, withTiming} from 'react-native-reanimated';

import {selectCanShowProgressAnimation, useReduxSelector} from '@/store';

import {planProgressAnimation, type LevelProgress} from './progressAnimation';

// Durations in milliseconds.
const START_DELAY = 100;
const MARKER_FADE = 100;

/** Animates a level bar to its new progress. Waits while the bar is covered, then animates all changes at once. */
export function useProgressAnimation({level, progress, hasMarker}: LevelProgress & {hasMarker: boolean}) {
  const canAnimate = useReduxSelector(selectCanShowProgressAnimation);
  // Starts empty, so on mount the bar grows from 0 to its progress in 350 ms, the duration for an
  // unchanged progress.
  const fill = useSharedValue(0);
  const flash = useSharedValue(0);
  const marker = useSharedValue(0);
  const displayed = useRef({level, progress});
  const [shownLevel, setShownLevel] = useState(level);
  // An effect event reads the latest `hasMarker` without being a dependency, so a change of the
  // marker alone doesn't restart the animation.
  const shouldShowMarker = useEffectEvent(() => hasMarker && progress !== 0);

  useEffect(() => {
    if (!canAnimate) return;
    const previous = displayed.current;
    const steps = planProgressAnimation(previous, {level, progress});
    const stepsDuration = steps.reduce((total, {duration}) => total + duration, 0);
    const markerFade = shouldShowMarker() ? MARKER_FADE : 0;
    const startDelay = markerFade + START_DELAY;

    const fillSteps = steps.map(step => withTiming(step.fill, {duration: step.duration}));
    fill.set(withDelay(startDelay, withSequence(...fillSteps)));
    // Uses the same durations and delay as the fill, which keeps the flash in step with it.
    const flashSteps = steps.map(step => withTiming(step.flash, {duration: step.duration}));
    flash.set(withDelay(startDelay, withSequence(...flashSteps)));
    if (markerFade > 0) {
      const fadeIn = withTiming(1, {duration: markerFade});
      const fadeOut = withTiming(0, {duration: markerFade});
      // The marker is fully visible before the fill starts and fades out once the last step ends.
      marker.set(withSequence(fadeIn, withDelay(START_DELAY + stepsDuration, fadeOut)));
    }

    const finish = () => {
      // The level number never decreases.
      const newLevel = Math.max(level, previous.level);
      displayed.current = {level: newLevel, progress};
      setShownLevel(newLevel);
    };
    // A level-up from 0.8 to 0.1 with a marker finishes after 200 + 1629 + 100 = 1929 ms.
    const timer = setTimeout(finish, startDelay + stepsDuration + markerFade);
    return () => {
      clearTimeout(timer);
      // The next animation starts from the final values, even if it interrupts this one.
      finish();
    };
  }, [canAnimate, level, progress, fill, flash, marker]);

  return {fill, flash, marker, shownLevel};
}
