import {useLayoutEffect, useRef} from 'react';

import {waitForPaint} from '@/utils/timing';

/** Lasts until what the player has done is drawn. */
let undrawn: Promise<void> | undefined;

function waitFor(drawing: Promise<void>) {
  undrawn = drawing;
  void drawing.finally(() => {
    if (undrawn === drawing) undrawn = undefined;
  });
}

export function markRenderPending() {
  if (!undrawn) waitFor(Promise.resolve());
}

/**
 * A busy phone hands on keys and presses together, and React draws only after all of them: what answers the last press
 * would still know the amount that stood there before. So each is answered by what is drawn after the one before.
 */
export function useQueuedHandler<Event>(answer?: (event: Event) => void) {
  const latest = useRef(answer);
  useLayoutEffect(() => {
    latest.current = answer;
    return () => void (latest.current = undefined);
  }, [answer]);

  return (event: Event) => {
    if (undrawn) return waitFor(undrawn.then(() => void latest.current?.(event)).finally(waitForPaint));
    answer?.(event);
    markRenderPending();
  };
}
