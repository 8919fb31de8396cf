import {useLayoutEffect, useRef} from 'react';

import {clock} from './clock';
import type {CountdownTextProps} from './CountdownText';
import {formatTimeLeft} from './timeLeft';
import {useClockSubscription} from './useTimeBasedValue';

/** Updates the DOM directly, which is cheaper than a React update each second. */
export function CountdownText({end, dayFormatHoursThreshold}: CountdownTextProps) {
  const subscribe = useClockSubscription();
  const span = useRef<HTMLSpanElement>(null);
  useLayoutEffect(
    () =>
      subscribe(() => {
        const textNode = span.current?.firstChild;
        const text = formatTimeLeft(end, dayFormatHoursThreshold, clock.now());
        if (textNode && textNode.nodeValue !== text) textNode.nodeValue = text;
      }),
    [subscribe, end, dayFormatHoursThreshold],
  );
  return <span ref={span}>{formatTimeLeft(end, dayFormatHoursThreshold, clock.now())}</span>;
}
