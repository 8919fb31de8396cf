import {useEffect, useLayoutEffect, useRef} from 'react';

import type {NamedEventEmitter} from '@/utils/emitter';

/** Calls the latest handler for each event with this name while the component is mounted. */
export function useEmitterListener<Events extends Record<string, unknown[]>, Name extends keyof Events>(
  emitter: NamedEventEmitter<Events>,
  name: Name,
  handler: (...values: Events[Name]) => void,
) {
  // Don't use `useEffectEvent`. In components that are wrapped in `memo`, React 19.2.3 keeps calling the first handler.
  const latestHandler = useRef(handler);
  useLayoutEffect(() => {
    latestHandler.current = handler;
  });

  useEffect(() => {
    const callLatestHandler = (...values: Events[Name]) => latestHandler.current(...values);
    emitter.on(name, callLatestHandler);
    return () => emitter.off(name, callLatestHandler);
  }, [emitter, name]);
}
