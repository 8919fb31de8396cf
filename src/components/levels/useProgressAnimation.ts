import {useEffect, useRef, useState} from 'react';
import {useSharedValue, withDelay, withSequence, withTiming} from 'react-native-reanimated';

import {selectCanShowProgressAnimation, useReduxSelector} from '@/store';

import {planProgressAnimation, type LevelProgress} from './progressAnimation';

// Durations in milliseconds.
const START_DELAY = 100;
const MARKER_FADE = 100;
const FLASH_FADE = 250;

/** Animates a level bar to its new progress. Waits while the bar is covered, then animates all changes at once. */
export function useProgressAnimation({level, progress, hasMarker}: LevelProgress & {hasMarker: boolean}) {
  const canAnimate = useReduxSelector(selectCanShowProgressAnimation);
  const fill = useSharedValue(0);
  const flash = useSharedValue(0);
  const marker = useSharedValue(0);
  const displayed = useRef({level, progress});
  const [shownLevel, setShownLevel] = useState(level);
  const latestHasMarker = useRef(hasMarker);

  useEffect(() => {
    latestHasMarker.current = hasMarker;
  }, [hasMarker]);

  useEffect(() => {
    if (!canAnimate) return;
    const {isLevelUp, toEndDuration, toProgressDuration} = planProgressAnimation(displayed.current, {
      level,
      progress,
    });
    const showsMarker = latestHasMarker.current && progress !== 0;
    const markerFade = showsMarker ? MARKER_FADE : 0;
    const startDelay = START_DELAY + markerFade;
    const levelUpDuration = isLevelUp ? toEndDuration + 2 * FLASH_FADE : 0;
    const fillDuration = levelUpDuration + toProgressDuration;

    const fillToProgress = withTiming(progress, {duration: toProgressDuration});
    if (isLevelUp) {
      const fillToEnd = withTiming(1, {duration: toEndDuration});
      const emptyAfterFlash = withDelay(2 * FLASH_FADE, withTiming(0, {duration: 0}));
      fill.set(withDelay(startDelay, withSequence(fillToEnd, emptyAfterFlash, fillToProgress)));

      const fadeFlash = (opacity: number) => withTiming(opacity, {duration: FLASH_FADE});
      flash.set(withDelay(startDelay + toEndDuration, withSequence(fadeFlash(1), fadeFlash(0))));
    } else {
      fill.set(withDelay(startDelay, fillToProgress));
    }
    if (showsMarker) {
      const fadeMarker = (opacity: number) => withTiming(opacity, {duration: MARKER_FADE});
      marker.set(withSequence(fadeMarker(1), withDelay(START_DELAY + fillDuration, fadeMarker(0))));
    }

    const finish = () => {
      displayed.current = {level: isLevelUp && level ? level : displayed.current.level, progress};
      setShownLevel(displayed.current.level);
    };
    const timer = setTimeout(finish, startDelay + fillDuration + markerFade);
    return () => {
      clearTimeout(timer);
      // The next animation starts from the final values, even if it interrupts this one.
      finish();
    };
  }, [canAnimate, level, progress, fill, flash, marker]);

  return {fill, flash, marker, shownLevel};
}
