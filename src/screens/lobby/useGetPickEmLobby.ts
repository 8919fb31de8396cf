import type {ContestStatus} from '@/constants/schema';
import {useCatchUp} from '@/screens/shared/useCatchUp';
import {useClientBackendService} from '@/services';
import {clientBackendService} from '@/services/ClientBackendService';
import type {PickEmLobbyReply} from '@/services/records';
import {selectPickEmLobby, useAppDispatch, useReduxSelector} from '@/store';
import {setPickEmLobby} from '@/store/lobby';
import {createReplyOrder, useOperation} from '@/utils';

import {openContestStatuses} from './useFetchLobbyData';
import {useLobbyChanges} from './useLobbyChanges';

const beginRead = createReplyOrder();

/** For so long an early reply can be used, in milliseconds. */
const earlyLife = 5000;
let early: {time: number; reply: Promise<PickEmLobbyReply | undefined>} | undefined;

/** The tab needs its contest first of all, so start-up asks for it before the tab can be drawn. */
export function askEarlyForPickEmLobby() {
  const reply = clientBackendService.getPickEmLobby({contestStatuses: openContestStatuses});
  early = {time: performance.now(), reply: reply.catch(() => undefined)};
}

function takeEarlyReply(contestStatuses: ContestStatus[]) {
  if (contestStatuses !== openContestStatuses) return undefined;
  const taken = early;
  early = undefined;
  return taken && performance.now() - taken.time < earlyLife ? taken.reply : undefined;
}

/** Loads which contest the pick'em tab shows, and loads it again shortly after that may have changed. */
export function useGetPickEmLobby({
  contestStatuses = openContestStatuses,
}: {contestStatuses?: ContestStatus[]} = {}) {
  const service = useClientBackendService();
  const dispatch = useAppDispatch();
  const operation = useOperation({
    fetchPickEmLobby: async () => {
      const turn = beginRead();
      const {data} =
        (await takeEarlyReply(contestStatuses)) ?? (await service.getPickEmLobby({contestStatuses}));
      if (!turn.use()) return;
      dispatch(setPickEmLobby(data));
    },
  });
  const isKnown = useReduxSelector(state => Boolean(selectPickEmLobby(state)?.contestId));
  const {renew} = useLobbyChanges(operation.fetchPickEmLobby, {isSeenElsewhere: !isKnown});
  useCatchUp(renew);
  return Object.assign(operation, {renewPickEmLobby: renew});
}
