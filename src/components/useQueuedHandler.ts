import {useLayoutEffect, useRef} from 'react';

import {waitForPaint} from '@/utils/timing';

/** Resolves when React has rendered the result of the last event. Undefined if there is nothing to wait for. */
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
 * Returns an event handler that waits until the result of the previous event has been rendered. A busy device delivers
 * several key presses and taps at once. Without the queue, the last handler would still use the values from before the
 * first event, such as an old amount.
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
      // Returns nothing, so that the queue doesn't wait for asynchronous handlers.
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
