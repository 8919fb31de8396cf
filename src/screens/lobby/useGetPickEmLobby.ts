/*
 * Loads the content of the pick'em tab and writes it to the store instead of returning it. The
 * hook wraps the load in an operation and hands that to the refetch hooks, so lobby events and
 * reconnects repeat the same load as a direct call. The default statuses go through the prefetch,
 * and other statuses go straight to `fetchLobby`.
 */
import type {ContestStatus} from '@/constants/schema';
import {useRefetchOnReconnect} from '@/screens/shared/useRefetchOnReconnect';
import {clientBackendService} from '@/services/ClientBackendService';
import {selectPickEmLobby, store, useReduxSelector} from '@/store';
import {setPickEmLobby} from '@/store/lobby';
import {createRequestOrder, useOperation} from '@/utils';

import {createPrefetch} from './createPrefetch';
import {openContestStatuses} from './useFetchLobbyData';
import {useRefetchOnLobbyChange} from './useRefetchOnLobbyChange';

/**
 * Kept outside the hook because all its users write to the same store entry.
 */
const startRequest = createRequestOrder();

async function fetchLobby(contestStatuses = openContestStatuses) {
  const request = startRequest();
  const {data} = await clientBackendService.getPickEmLobby({contestStatuses});
  if (request.accept()) store.dispatch(setPickEmLobby(data));
}

export const pickEmLobbyPrefetch = createPrefetch(fetchLobby);

/** Fetches the content of the pick'em tab on demand and after events that may have changed it. */
export function useGetPickEmLobby({
  contestStatuses = openContestStatuses,
}: {contestStatuses?: ContestStatus[]} = {}) {
  const operation = useOperation({
    // Compares by reference, so a new array with the same statuses bypasses the prefetch.
    fetchPickEmLobby: () =>
      contestStatuses === openContestStatuses
        ? pickEmLobbyPrefetch.awaitOrFetch()
        : fetchLobby(contestStatuses),
  });
  const isLoaded = useReduxSelector(state => Boolean(selectPickEmLobby(state)?.contestId));
  const {refetch} = useRefetchOnLobbyChange(operation.fetchPickEmLobby, {refetchWhenHidden: !isLoaded});
  useRefetchOnReconnect(refetch);
  return Object.assign(operation, {refetchPickEmLobby: refetch});
}
