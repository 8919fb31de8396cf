import {useEffect, useRef, useState} from 'react';
import {useSharedValue, withDelay, withSequence, withTiming} from 'react-native-reanimated';

import {selectCanShowProgressAnimation, useReduxSelector} from '@/store';

import {planProgressAnimation, type LevelProgress} from './progressAnimation';

const PAUSE = 100;
const MARKER_FADE = 100;
const FLASH = 250;

/** Moves a level bar to its new progress, once nothing covers it; what changed meanwhile is shown in one go. */
export function useProgressAnimation({level, progress, hasMarker}: LevelProgress & {hasMarker: boolean}) {
  const canRun = useReduxSelector(selectCanShowProgressAnimation);
  const fill = useSharedValue(0);
  const flash = useSharedValue(0);
  const marker = useSharedValue(0);
  const shown = useRef({level, progress});
  const [shownLevel, setShownLevel] = useState(level);
  const latestHasMarker = useRef(hasMarker);

  useEffect(() => {
    latestHasMarker.current = hasMarker;
  }, [hasMarker]);

  useEffect(() => {
    if (!canRun) return;
    const {isLevelUp, toEnd, toProgress} = planProgressAnimation(shown.current, {level, progress});
    const isMarked = latestHasMarker.current && progress !== 0;
    const start = PAUSE + (isMarked ? MARKER_FADE : 0);
    const steps = toProgress + (isLevelUp ? toEnd + 2 * FLASH : 0);

    const grow = withTiming(progress, {duration: toProgress});
    const fade = (opacity: number) => withTiming(opacity, {duration: FLASH});
    if (isLevelUp) {
      const restart = withDelay(2 * FLASH, withTiming(0, {duration: 0}));
      fill.set(withDelay(start, withSequence(withTiming(1, {duration: toEnd}), restart, grow)));
      flash.set(withDelay(start + toEnd, withSequence(fade(1), fade(0))));
    } else {
      fill.set(withDelay(start, grow));
    }
    if (isMarked) {
      const fadeMarker = (opacity: number) => withTiming(opacity, {duration: MARKER_FADE});
      marker.set(withSequence(fadeMarker(1), withDelay(PAUSE + steps, fadeMarker(0))));
    }

    // A newer run that cuts this one short starts from where this one would have ended.
    const finish = () => {
      shown.current = {level: isLevelUp && level ? level : shown.current.level, progress};
      setShownLevel(shown.current.level);
    };
    const end = setTimeout(finish, start + steps + (isMarked ? MARKER_FADE : 0));
    return () => {
      clearTimeout(end);
      finish();
    };
  }, [canRun, level, progress, fill, flash, marker]);

  return {fill, flash, marker, shownLevel};
}
