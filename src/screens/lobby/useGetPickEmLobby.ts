import type {ContestStatus} from '@/constants/schema';
import {useRefetchOnReconnect} from '@/screens/shared/useRefetchOnReconnect';
import {clientBackendService} from '@/services/ClientBackendService';
import {selectPickEmLobby, store, useReduxSelector} from '@/store';
import {setPickEmLobby} from '@/store/lobby';
import {createRequestOrder, useOperation} from '@/utils';

import {createPrefetch} from './createPrefetch';
import {openContestStatuses} from './useFetchLobbyData';
import {useRefetchOnLobbyChange} from './useRefetchOnLobbyChange';

const beginRead = createRequestOrder();

async function readPickEmLobby(contestStatuses = openContestStatuses) {
  const turn = beginRead();
  const {data} = await clientBackendService.getPickEmLobby({contestStatuses});
  if (turn.accept()) store.dispatch(setPickEmLobby(data));
}

export const pickEmLobbyPrefetch = createPrefetch(readPickEmLobby);

/** Loads which contest the pick'em tab shows, and loads it again shortly after that may have changed. */
export function useGetPickEmLobby({
  contestStatuses = openContestStatuses,
}: {contestStatuses?: ContestStatus[]} = {}) {
  const operation = useOperation({
    fetchPickEmLobby: () =>
      contestStatuses === openContestStatuses
        ? pickEmLobbyPrefetch.awaitOrFetch()
        : readPickEmLobby(contestStatuses),
  });
  const isKnown = useReduxSelector(state => Boolean(selectPickEmLobby(state)?.contestId));
  const {refetch} = useRefetchOnLobbyChange(operation.fetchPickEmLobby, {refetchWhenHidden: !isKnown});
  useRefetchOnReconnect(refetch);
  return Object.assign(operation, {refetchPickEmLobby: refetch});
}
