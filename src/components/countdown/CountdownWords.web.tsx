import {useLayoutEffect, useRef} from 'react';

import {clock} from './clock';
import type {CountdownWordsProps} from './CountdownWords';
import {formatTimeLeft} from './timeLeft';
import {useTicks} from './useClock';

/** Writes to the page itself: for these few words React would go through the whole client each second. */
export function CountdownWords({end, dayFormatHoursThreshold}: CountdownWordsProps) {
  const follow = useTicks();
  const place = useRef<HTMLSpanElement>(null);
  useLayoutEffect(
    () =>
      follow(() => {
        const words = place.current?.firstChild;
        const text = formatTimeLeft(end, dayFormatHoursThreshold, clock.now());
        if (words && words.nodeValue !== text) words.nodeValue = text;
      }),
    [follow, end, dayFormatHoursThreshold],
  );
  return <span ref={place}>{formatTimeLeft(end, dayFormatHoursThreshold, clock.now())}</span>;
}
