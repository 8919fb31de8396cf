import {useLayoutEffect, useRef} from 'react';

import {clock} from './clock';
import type {CountdownTextProps} from './CountdownText';
import {formatTimeLeft} from './timeLeft';
import {useClockSubscription} from './useTimeBasedValue';

/** Writes to the page itself: for these few words React would go through the whole client each second. */
export function CountdownText({end, dayFormatHoursThreshold}: CountdownTextProps) {
  const follow = useClockSubscription();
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
