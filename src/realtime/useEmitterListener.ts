import {useEffect} from 'react';

import type {NamedEventEmitter} from '@/utils/emitter';

/** Calls the handler for each event with this name while the component is mounted. */
export function useEmitterListener<Events extends Record<string, unknown[]>, Name extends keyof Events>(
  emitter: NamedEventEmitter<Events>,
  name: Name,
  handler: (...values: Events[Name]) => void,
) {
  useEffect(() => {
    emitter.on(name, handler);
    return () => emitter.off(name, handler);
  }, [emitter, name, handler]);
}
