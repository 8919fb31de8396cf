import {useCallback} from 'react';

import {ContestStatus} from '@/constants/schema';
import {firebaseEventEmitter, useEmitterListener} from '@/realtime';
import {clientBackendService} from '@/services/ClientBackendService';
import type {LoyaltyChange} from '@/services/records';
import {store} from '@/store';
import {setLobby} from '@/store/lobby';
import {createReplyOrder, useOperation} from '@/utils';

import {createEarlyRead} from './createEarlyRead';
import {useLobbyChanges} from './useLobbyChanges';

/** What a lobby offers unless told otherwise. */
export const openContestStatuses: ContestStatus[] = [ContestStatus.active, ContestStatus.upcoming];

/** Several screens load the one lobby: a slow reply from before the device moved would bring back what was played there. */
const beginRead = createReplyOrder();

async function readLobby(contestStatuses = openContestStatuses) {
  const turn = beginRead();
  const reply = await clientBackendService.getContestsLobby({contestStatuses});
  const {contests = [], heroes = [], sections = []} = reply;
  if (turn.use()) store.dispatch(setLobby({contests, heroes, sections}));
}

export const earlyLobby = createEarlyRead(readLobby);

/** Loads the lobby, and loads it again shortly after anything changed that it depends on. */
export function useFetchLobbyData() {
  const operation = useOperation({
    fetchContestsLobby: ({contestStatuses}: {contestStatuses?: ContestStatus[]} = {}) =>
      contestStatuses ? readLobby(contestStatuses) : earlyLobby.finish(),
  });

  // Heroes stand above other tabs, too.
  const {renew, renewSoon} = useLobbyChanges(operation.fetchContestsLobby, {isSeenElsewhere: true});
  const reloadForRewards = useCallback(
    (loyalty: LoyaltyChange) => {
      if (loyalty?.earnedContestRewards) renewSoon();
    },
    [renewSoon],
  );
  useEmitterListener(firebaseEventEmitter, 'loyaltyUserChanged', reloadForRewards);

  return Object.assign(operation, {renewLobby: renew});
}
