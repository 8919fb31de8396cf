import {useCallback} from 'react';

import {ContestStatus} from '@/constants/schema';
import {
  firebaseEventEmitter,
  internalEventEmitter,
  REALTIME_EVENTS,
  useEmitterListener,
  useSSEListener,
} from '@/realtime';
import {useClientBackendService} from '@/services';
import type {LoyaltyChange} from '@/services/records';
import {useAppDispatch} from '@/store';
import {setLobby} from '@/store/lobby';
import {useDebounced, useOperation} from '@/utils';

const defaultStatuses = [ContestStatus.active, ContestStatus.upcoming];
const quietTime = 500;

/** Loads the lobby, and loads it again shortly after anything changed that it depends on. */
export function useFetchLobbyData() {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  const operation = useOperation({
    fetchContestsLobby: async ({
      contestStatuses = defaultStatuses,
    }: {contestStatuses?: ContestStatus[]} = {}) => {
      const {
        contests = [],
        heroes = [],
        sections = [],
      } = await clientBackendService.getContestsLobby({contestStatuses});
      dispatch(setLobby({contests, heroes, sections}));
    },
  });

  const reload = useDebounced(() => void operation.fetchContestsLobby(), quietTime);
  const reloadForRewards = useCallback(
    (loyalty: LoyaltyChange) => {
      if (loyalty?.earnedContestRewards) reload();
    },
    [reload],
  );
  useSSEListener(REALTIME_EVENTS.CONTEST_UPDATED, reload);
  useEmitterListener(firebaseEventEmitter, 'contestPromotionsUpdated', reload);
  useEmitterListener(firebaseEventEmitter, 'loyaltyUserChanged', reloadForRewards);
  useEmitterListener(internalEventEmitter, 'deviceLocationChanged', reload);

  return operation;
}
