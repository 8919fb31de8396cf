import {useLayoutEffect, useRef} from 'react';

import {waitForPaint} from '@/utils/timing';

/** Resolves when React has rendered the result of the last event. Undefined if no render is pending. */
let pendingRender: Promise<void> | undefined;

function setPendingRender(render: Promise<void>) {
  pendingRender = render;
  void render.finally(() => {
    if (pendingRender === render) pendingRender = undefined;
  });
}

/** Delays queued handlers until React has rendered the updates of the current event. */
export function markRenderPending() {
  if (!pendingRender) setPendingRender(Promise.resolve());
}

/**
 * Returns an event handler that waits until the result of the previous event is rendered. A busy device can deliver
 * several events at once. Without the queue, a button could submit the amount from before the last key press.
 */
export function useQueuedHandler<Event>(handler?: (event: Event) => void) {
  const latestHandler = useRef(handler);
  useLayoutEffect(() => {
    latestHandler.current = handler;
    return () => {
      latestHandler.current = undefined;
    };
  }, [handler]);

  return (event: Event) => {
    if (pendingRender) {
      // Return nothing. If this returned a promise, the queue would wait for async handlers.
      const runHandler = () => {
        latestHandler.current?.(event);
      };
      setPendingRender(pendingRender.then(runHandler).finally(waitForPaint));
      return;
    }
    handler?.(event);
    markRenderPending();
  };
}
