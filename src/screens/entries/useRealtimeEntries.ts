import {useEffect, useRef} from 'react';

import {REALTIME_EVENTS, useSSEListener} from '@/realtime';
import {untilAnswered} from '@/screens/shared/untilAnswered';
import {useFetchWalletBalance} from '@/screens/wallet/useFetchWalletBalance';
import {liveEntryStatuses} from '@/services/entryDefaults';
import type {ContestEntry} from '@/services/records';
import {selectEntries, selectUserId, signedInUserId, store, useAppDispatch, useReduxSelector} from '@/store';
import {triggerRefreshHistory} from '@/store/ui';
import {questionIdsOf, runTasks, useDebounced} from '@/utils';

import {useFetchEntries} from './useFetchEntries';

/** Entries of one game settle together; by then the replies of all of them are there. */
const settlingTime = 500;

const selectLiveEntries = (userId: string) => selectEntries({statuses: liveEntryStatuses, userId});

const holds = (entry: ContestEntry, questionId: string) => questionIdsOf(entry).includes(questionId);

/** An entry that is over has moved to the history, and perhaps money to the wallet. */
function useFollowSettledEntries() {
  const userId = useReduxSelector(selectUserId);
  const ids = useReduxSelector(state => selectLiveEntries(userId)(state).map(({_id}) => _id));
  const dispatch = useAppDispatch();
  const {fetchWalletBalance} = useFetchWalletBalance();
  const refresh = useDebounced(() => {
    dispatch(triggerRefreshHistory());
    void untilAnswered(fetchWalletBalance);
  }, settlingTime);

  const last = useRef({userId, ids});
  useEffect(() => {
    const {userId: lastUserId, ids: lastIds} = last.current;
    last.current = {userId, ids};
    if (userId === lastUserId && lastIds.some(id => !ids.includes(id))) refresh();
  }, [userId, ids, refresh]);
}

/** Keeps the signed-in player's live entries as they stand, for as long as its owner is there. */
export function useRealtimeEntries() {
  const {fetchEntry} = useFetchEntries();
  useFollowSettledEntries();

  const reload = (contestId: string, isAffected: (entry: ContestEntry) => boolean) =>
    runTasks(
      selectLiveEntries(signedInUserId())(store.getState())
        .filter(isAffected)
        .map(
          ({_id}) =>
            () =>
              untilAnswered(() => fetchEntry({entryId: _id, contestId})),
        ),
      4,
    );

  useSSEListener(
    REALTIME_EVENTS.ENTRIES_STATUSES_UPDATED,
    ({contestId, questionId, potentialNewEntryStatuses = []}) => {
      const status = potentialNewEntryStatuses.includes('active') ? 'open' : 'active';
      void reload(contestId, entry => entry.status === status && holds(entry, questionId));
    },
  );
  useSSEListener(REALTIME_EVENTS.CONTEST_STATUS_UPDATED, ({contestId}) => {
    void reload(contestId, entry => entry.contestId === contestId);
  });
  useSSEListener(REALTIME_EVENTS.LEADERBOARD_CREATED_EVENT, ({contestId, changedQuestionIds = []}) => {
    void reload(
      contestId,
      entry => entry.status === 'active' && changedQuestionIds.some(questionId => holds(entry, questionId)),
    );
  });
}
