import {useCallback} from 'react';

import {ContestStatus} from '@/constants/schema';
import {firebaseEventEmitter, useEmitterListener} from '@/realtime';
import {clientBackendService} from '@/services/ClientBackendService';
import type {LoyaltyChange} from '@/services/records';
import {store} from '@/store';
import {setLobby} from '@/store/lobby';
import {createRequestOrder, useOperation} from '@/utils';

import {createPrefetch} from './createPrefetch';
import {useRefetchOnLobbyChange} from './useRefetchOnLobbyChange';

/** What a lobby offers unless told otherwise. */
export const openContestStatuses: ContestStatus[] = [ContestStatus.active, ContestStatus.upcoming];

/** Several screens load the one lobby: a slow reply from before the device moved would bring back what was played there. */
const beginRead = createRequestOrder();

async function readLobby(contestStatuses = openContestStatuses) {
  const turn = beginRead();
  const reply = await clientBackendService.getContestsLobby({contestStatuses});
  const {contests = [], heroes = [], sections = []} = reply;
  if (turn.accept()) store.dispatch(setLobby({contests, heroes, sections}));
}

export const lobbyPrefetch = createPrefetch(readLobby);

/** Loads the lobby, and loads it again shortly after anything changed that it depends on. */
export function useFetchLobbyData() {
  const operation = useOperation({
    fetchContestsLobby: ({contestStatuses}: {contestStatuses?: ContestStatus[]} = {}) =>
      contestStatuses ? readLobby(contestStatuses) : lobbyPrefetch.awaitOrFetch(),
  });

  // Heroes stand above other tabs, too.
  const {refetch, refetchDebounced} = useRefetchOnLobbyChange(operation.fetchContestsLobby, {
    refetchWhenHidden: true,
  });
  const reloadForRewards = useCallback(
    (loyalty: LoyaltyChange) => {
      if (loyalty?.earnedContestRewards) refetchDebounced();
    },
    [refetchDebounced],
  );
  useEmitterListener(firebaseEventEmitter, 'loyaltyUserChanged', reloadForRewards);

  return Object.assign(operation, {refetchLobby: refetch});
}
