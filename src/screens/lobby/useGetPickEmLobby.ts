import type {ContestStatus} from '@/constants/schema';
import {useRefetchOnReconnect} from '@/screens/shared/useRefetchOnReconnect';
import {clientBackendService} from '@/services/ClientBackendService';
import {selectPickEmLobby, store, useReduxSelector} from '@/store';
import {setPickEmLobby} from '@/store/lobby';
import {createReplyOrder, useOperation} from '@/utils';

import {createEarlyRead} from './createEarlyRead';
import {openContestStatuses} from './useFetchLobbyData';
import {useLobbyChanges} from './useLobbyChanges';

const beginRead = createReplyOrder();

async function readPickEmLobby(contestStatuses = openContestStatuses) {
  const turn = beginRead();
  const {data} = await clientBackendService.getPickEmLobby({contestStatuses});
  if (turn.use()) store.dispatch(setPickEmLobby(data));
}

export const earlyPickEmLobby = createEarlyRead(readPickEmLobby);

/** Loads which contest the pick'em tab shows, and loads it again shortly after that may have changed. */
export function useGetPickEmLobby({
  contestStatuses = openContestStatuses,
}: {contestStatuses?: ContestStatus[]} = {}) {
  const operation = useOperation({
    fetchPickEmLobby: () =>
      contestStatuses === openContestStatuses ? earlyPickEmLobby.finish() : readPickEmLobby(contestStatuses),
  });
  const isKnown = useReduxSelector(state => Boolean(selectPickEmLobby(state)?.contestId));
  const {renew} = useLobbyChanges(operation.fetchPickEmLobby, {isSeenElsewhere: !isKnown});
  useRefetchOnReconnect(renew);
  return Object.assign(operation, {renewPickEmLobby: renew});
}
