import {useCallback} from 'react';

import {ContestStatus} from '@/constants/schema';
import {firebaseEventEmitter, useEmitterListener} from '@/realtime';
import {useClientBackendService} from '@/services';
import type {LoyaltyChange} from '@/services/records';
import {useAppDispatch} from '@/store';
import {setLobby} from '@/store/lobby';
import {createReplyOrder, useOperation} from '@/utils';

import {useLobbyChanges} from './useLobbyChanges';

/** What a lobby offers unless told otherwise. */
export const openContestStatuses = [ContestStatus.active, ContestStatus.upcoming];

/** Several screens load the one lobby: a slow reply from before the device moved would bring back what was played there. */
const beginRead = createReplyOrder();

/** Loads the lobby, and loads it again shortly after anything changed that it depends on. */
export function useFetchLobbyData() {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  const operation = useOperation({
    fetchContestsLobby: async ({
      contestStatuses = openContestStatuses,
    }: {contestStatuses?: ContestStatus[]} = {}) => {
      const turn = beginRead();
      const {
        contests = [],
        heroes = [],
        sections = [],
      } = await clientBackendService.getContestsLobby({contestStatuses});
      if (!turn.use()) return;
      dispatch(setLobby({contests, heroes, sections}));
    },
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
