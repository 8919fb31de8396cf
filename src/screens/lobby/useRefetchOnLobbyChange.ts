import {
  firebaseEventEmitter,
  internalEventEmitter,
  REALTIME_EVENTS,
  useEmitterListener,
  useSSEListener,
} from '@/realtime';
import type {FetchFunction} from '@/screens/shared/RefetchScheduler';
import {useRefetch, type RefetchOptions} from '@/screens/shared/useRefetch';

/** Refetches a lobby after events that can change its contests. Returns the same functions as `useRefetch`. */
export function useRefetchOnLobbyChange(fetchLobby: FetchFunction, options?: RefetchOptions) {
  const refetchFunctions = useRefetch(fetchLobby, options);
  const {refetchDebounced} = refetchFunctions;
  useSSEListener(REALTIME_EVENTS.CONTEST_UPDATED, refetchDebounced);
  useEmitterListener(firebaseEventEmitter, 'contestPromotionsUpdated', refetchDebounced);
  useEmitterListener(internalEventEmitter, 'deviceLocationChanged', refetchDebounced);
  return refetchFunctions;
}
