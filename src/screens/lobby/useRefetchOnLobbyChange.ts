import {
  firebaseEventEmitter,
  internalEventEmitter,
  REALTIME_EVENTS,
  useEmitterListener,
  useSSEListener,
} from '@/realtime';
import type {FetchFunction} from '@/screens/shared/RefetchScheduler';
import {useRefetch, type RefetchOptions} from '@/screens/shared/useRefetch';

/** Loads again shortly after anything changed that every lobby depends on, or after a call of what it returns. */
export function useRefetchOnLobbyChange(load: FetchFunction, options?: RefetchOptions) {
  const renewal = useRefetch(load, options);
  const {refetchDebounced} = renewal;
  useSSEListener(REALTIME_EVENTS.CONTEST_UPDATED, refetchDebounced);
  useEmitterListener(firebaseEventEmitter, 'contestPromotionsUpdated', refetchDebounced);
  useEmitterListener(internalEventEmitter, 'deviceLocationChanged', refetchDebounced);
  return renewal;
}
