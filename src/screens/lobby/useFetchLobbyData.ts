import {ContestStatus} from '@/constants/schema';
import {firebaseEventEmitter, useEmitterListener} from '@/realtime';
import {clientBackendService} from '@/services/ClientBackendService';
import {store} from '@/store';
import {setLobby} from '@/store/lobby';
import {createRequestOrder, useOperation} from '@/utils';

import {createPrefetch} from './createPrefetch';
import {useRefetchOnLobbyChange} from './useRefetchOnLobbyChange';

export const openContestStatuses: ContestStatus[] = [ContestStatus.active, ContestStatus.upcoming];

/** Shared by all callers, so a stale response can't overwrite newer contests. */
const startRequest = createRequestOrder();

async function fetchLobby(contestStatuses = openContestStatuses) {
  const request = startRequest();
  const response = await clientBackendService.getContestsLobby({contestStatuses});
  const {contests = [], heroes = [], sections = []} = response;
  if (request.accept()) store.dispatch(setLobby({contests, heroes, sections}));
}

export const lobbyPrefetch = createPrefetch(fetchLobby);

/** Fetches the lobby on demand and after events that may have changed it. */
export function useFetchLobbyData() {
  const operation = useOperation({
    fetchContestsLobby: ({contestStatuses}: {contestStatuses?: ContestStatus[]} = {}) =>
      contestStatuses ? fetchLobby(contestStatuses) : lobbyPrefetch.awaitOrFetch(),
  });

  const {refetch, refetchDebounced} = useRefetchOnLobbyChange(operation.fetchContestsLobby, {
    // The promotions tab also shows the lobby's heroes.
    refetchWhenHidden: true,
  });
  useEmitterListener(firebaseEventEmitter, 'loyaltyUserChanged', loyalty => {
    if (loyalty?.earnedContestRewards) refetchDebounced();
  });

  return Object.assign(operation, {refetchLobby: refetch});
}
