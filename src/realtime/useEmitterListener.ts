import {useEffect, useEffectEvent} from 'react';

import type {NamedEventEmitter} from '@/utils/emitter';

/** Calls the latest handler for each event with this name while the component is mounted. */
export function useEmitterListener<Events extends Record<string, unknown[]>, Name extends keyof Events>(
  emitter: NamedEventEmitter<Events>,
  name: Name,
  handler: (...values: Events[Name]) => void,
) {
  const callLatestHandler = useEffectEvent(handler);
  useEffect(() => {
    emitter.on(name, callLatestHandler);
    return () => emitter.off(name, callLatestHandler);
  }, [emitter, name]);
}
