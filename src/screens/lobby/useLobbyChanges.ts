import {
  firebaseEventEmitter,
  internalEventEmitter,
  REALTIME_EVENTS,
  useEmitterListener,
  useSSEListener,
} from '@/realtime';
import type {Read} from '@/screens/shared/RefetchScheduler';
import {useRefetch, type RenewalOptions} from '@/screens/shared/useRefetch';

/** Loads again shortly after anything changed that every lobby depends on, or after a call of what it returns. */
export function useLobbyChanges(load: Read, options?: RenewalOptions) {
  const renewal = useRefetch(load, options);
  const {renewSoon} = renewal;
  useSSEListener(REALTIME_EVENTS.CONTEST_UPDATED, renewSoon);
  useEmitterListener(firebaseEventEmitter, 'contestPromotionsUpdated', renewSoon);
  useEmitterListener(internalEventEmitter, 'deviceLocationChanged', renewSoon);
  return renewal;
}
