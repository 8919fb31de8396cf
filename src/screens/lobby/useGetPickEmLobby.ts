import type {ContestStatus} from '@/constants/schema';
import {useCatchUp} from '@/screens/shared/useCatchUp';
import {useClientBackendService} from '@/services';
import {useAppDispatch} from '@/store';
import {setPickEmLobby} from '@/store/lobby';
import {createReplyOrder, useOperation} from '@/utils';

import {openContestStatuses} from './useFetchLobbyData';
import {useLobbyChanges} from './useLobbyChanges';

const beginRead = createReplyOrder();

/** Loads which contest the pick'em tab shows, and loads it again shortly after that may have changed. */
export function useGetPickEmLobby({
  contestStatuses = openContestStatuses,
}: {contestStatuses?: ContestStatus[]} = {}) {
  const clientBackendService = useClientBackendService();
  const dispatch = useAppDispatch();
  const operation = useOperation({
    fetchPickEmLobby: async () => {
      const turn = beginRead();
      const {data} = await clientBackendService.getPickEmLobby({contestStatuses});
      if (turn.isLate()) return;
      turn.use();
      dispatch(setPickEmLobby(data));
    },
  });
  const {renew} = useLobbyChanges(operation.fetchPickEmLobby);
  useCatchUp(renew);
  return operation;
}
