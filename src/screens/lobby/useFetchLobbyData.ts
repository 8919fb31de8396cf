import {useCallback} from 'react';

import {ContestStatus} from '@/constants/schema';
import {firebaseEventEmitter, internalEventEmitter} from '@/realtime/emitters';
import {REALTIME_EVENTS} from '@/realtime/events';
import {useEmitterListener} from '@/realtime/useEmitterListener';
import {useSSEListener} from '@/realtime/useSSEListener';
import {useClientBackendService} from '@/services';
import type {LoyaltyChange} from '@/services/records';
import {useAppDispatch} from '@/store';
import {setLobby} from '@/store/lobby';
import {type Outcome, useDebounced, useRequest} from '@/utils';

export const lobbyStatuses = [ContestStatus.active, ContestStatus.upcoming];
export const lobbyQuietTime = 500;

/** Loads the lobby, and loads it again shortly after anything changed that it depends on. */
export function useFetchLobbyData() {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  const {request, isLoading} = useRequest();

  const fetchContestsLobby = ({contestStatuses = lobbyStatuses} = {}): Promise<Outcome> =>
    request(async () => {
      const {
        contests = [],
        heroes = [],
        sections = [],
      } = await clientBackendService.getContestsLobby({contestStatuses});
      dispatch(setLobby({contests, heroes, sections}));
      return {error: null};
    });

  const reload = useDebounced(() => void fetchContestsLobby(), lobbyQuietTime);
  const reloadForRewards = useCallback(
    (loyalty?: LoyaltyChange) => {
      if (loyalty?.earnedContestRewards) reload();
    },
    [reload],
  );
  useSSEListener(REALTIME_EVENTS.CONTEST_UPDATED, reload);
  useEmitterListener(firebaseEventEmitter, 'contestPromotionsUpdated', reload);
  useEmitterListener(firebaseEventEmitter, 'loyaltyUserChanged', reloadForRewards);
  useEmitterListener(internalEventEmitter, 'deviceLocationChanged', reload);

  return {fetchContestsLobby, isLoading};
}
