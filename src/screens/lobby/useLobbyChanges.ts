import {
  firebaseEventEmitter,
  internalEventEmitter,
  REALTIME_EVENTS,
  useEmitterListener,
  useSSEListener,
} from '@/realtime';
import {untilAnswered} from '@/screens/shared/untilAnswered';
import {useDebounced, type Outcome} from '@/utils';

const quietTime = 500;

/** Loads again shortly after anything changed that every lobby depends on, or after a call of what it returns. */
export function useLobbyChanges(load: () => Promise<Outcome>) {
  const reload = useDebounced(() => void untilAnswered(load), quietTime);
  useSSEListener(REALTIME_EVENTS.CONTEST_UPDATED, reload);
  useEmitterListener(firebaseEventEmitter, 'contestPromotionsUpdated', reload);
  useEmitterListener(internalEventEmitter, 'deviceLocationChanged', reload);
  return reload;
}
