import {
  firebaseEventEmitter,
  internalEventEmitter,
  REALTIME_EVENTS,
  useEmitterListener,
  useSSEListener,
} from '@/realtime';
import {useDebounced} from '@/utils';

const quietTime = 500;

/** Loads again shortly after anything changed that every lobby depends on, or after a call of what it returns. */
export function useLobbyChanges(load: () => void) {
  const reload = useDebounced(load, quietTime);
  useSSEListener(REALTIME_EVENTS.CONTEST_UPDATED, reload);
  useEmitterListener(firebaseEventEmitter, 'contestPromotionsUpdated', reload);
  useEmitterListener(internalEventEmitter, 'deviceLocationChanged', reload);
  return reload;
}
