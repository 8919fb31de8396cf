import {useEffect} from 'react';

import type {NamedEventEmitter} from '@/utils/emitter';

/** Hands an emitter's events of one name to the handler while the caller is mounted. */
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
