import {useEffect, useRef} from 'react';

import type {EntryStatus} from '@/constants/schema';
import {REALTIME_EVENTS, useSSEListener} from '@/realtime';
import {fetchWithRetry} from '@/screens/shared/fetchWithRetry';
import {useRefetch} from '@/screens/shared/useRefetch';
import {useFetchWalletBalance} from '@/screens/wallet/useFetchWalletBalance';
import {liveEntryStatuses} from '@/services/entryDefaults';
import type {ContestEntry} from '@/services/records';
import {
  createPlayerGuard,
  selectEntries,
  selectUserId,
  getSignedInUserId,
  store,
  useAppDispatch,
  useReduxSelector,
} from '@/store';
import {triggerRefreshHistory} from '@/store/ui';
import {
  isAffectedByQuestion,
  isClientError,
  runTasks,
  useDebouncedCallback,
  type OperationError,
} from '@/utils';

import {useFetchEntries} from './useFetchEntries';

/** Time in milliseconds. Updates are batched, because entries with picks on the same game settle at the same time. */
const batchTime = 500;

const selectLiveEntries = (userId: string) => selectEntries({statuses: liveEntryStatuses, userId});

const isSettled = ({status}: ContestEntry) => !liveEntryStatuses.some(liveStatus => liveStatus === status);

/** Refreshes the entry history and the wallet balance when a live entry settles. */
function useRefreshWhenEntriesSettle() {
  const userId = useReduxSelector(selectUserId);
  const liveEntryIds = useReduxSelector(state => selectLiveEntries(userId)(state).map(({_id}) => _id));
  const dispatch = useAppDispatch();
  const {fetchWalletBalance} = useFetchWalletBalance();
  const refreshHistoryAndBalance = useDebouncedCallback(() => {
    dispatch(triggerRefreshHistory());
    void fetchWithRetry(fetchWalletBalance);
  }, batchTime);

  const lastLiveEntries = useRef({userId, liveEntryIds});
  useEffect(() => {
    const previous = lastLiveEntries.current;
    lastLiveEntries.current = {userId, liveEntryIds};
    if (previous.userId !== userId) return;
    const hasEntrySettled = previous.liveEntryIds.some(id => !liveEntryIds.includes(id));
    if (hasEntrySettled) refreshHistoryAndBalance();
  }, [userId, liveEntryIds, refreshHistoryAndBalance]);

  return {
    /** Canceling a question can change the payouts of entries that have already settled. */
    refreshIfPayoutMayChange: (questionId?: string) => {
      const signedInUserId = getSignedInUserId();
      const isPayoutAffected = Object.values(store.getState().entries).some(
        entry =>
          entry.userId === signedInUserId && isSettled(entry) && isAffectedByQuestion(entry, questionId),
      );
      if (isPayoutAffected) refreshHistoryAndBalance();
    },
  };
}

/** Keeps the signed-in player's live entries up to date while the calling component is mounted. */
export function useRealtimeEntries() {
  const {fetchEntry} = useFetchEntries();
  const {refreshIfPayoutMayChange} = useRefreshWhenEntriesSettle();

  /** Entries to refetch. Maps entry IDs to contest IDs. */
  const outdatedEntries = useRef(new Map<string, string>());
  /** Entries that are being fetched. */
  const loadingEntries = useRef(new Map<string, string>());

  const {refetchDebounced} = useRefetch(
    async () => {
      const entriesToFetch = outdatedEntries.current;
      loadingEntries.current = entriesToFetch;
      outdatedEntries.current = new Map();

      // Batch the updates, because each one can reorder the list and change the tab's badge.
      const player = createPlayerGuard();
      const pendingUpdates: (() => void)[] = [];
      const applyPendingUpdates = () => {
        for (const updateStore of pendingUpdates.splice(0)) {
          if (player.isSignedIn()) updateStore();
        }
      };
      const timer = setInterval(applyPendingUpdates, batchTime);

      const errors: OperationError[] = [];
      const fetchTasks = [...entriesToFetch].map(([entryId, contestId]) => async () => {
        const {error} = await fetchEntry({entryId, contestId}, updateStore =>
          pendingUpdates.push(updateStore),
        );
        if (!error) return;
        errors.push(error);
        outdatedEntries.current.set(entryId, contestId);
      });
      await runTasks(fetchTasks, 4);

      clearInterval(timer);
      applyPendingUpdates();
      loadingEntries.current = new Map();
      // `useRefetch` may stop retrying after a client error, so prefer any other error.
      return {error: errors.find(error => !isClientError(error)) ?? errors[0]};
    },
    {refetchWhenHidden: true},
  );

  /** Refetches affected live entries in one contest, or in all contests if the event has no contest ID. */
  const refetchEntries = (
    eventContestId: string | undefined,
    isAffected: (entry: ContestEntry) => boolean,
  ) => {
    const liveEntries = selectLiveEntries(getSignedInUserId())(store.getState());
    for (const entry of liveEntries) {
      const contestId = eventContestId ?? entry.contestId;
      const isOtherContest = (entry.contestId ?? contestId) !== contestId;
      if (!isOtherContest && isAffected(entry)) outdatedEntries.current.set(entry._id, contestId);
    }
    if (outdatedEntries.current.size) refetchDebounced();
  };

  /** Also returns true while the entry is being fetched, because its stored status may be outdated. */
  const mayHaveStatus = (entry: ContestEntry, status: EntryStatus) =>
    entry.status === status || loadingEntries.current.has(entry._id);

  useSSEListener(
    REALTIME_EVENTS.ENTRIES_STATUSES_UPDATED,
    ({contestId, questionId, potentialNewEntryStatuses = []}) => {
      // Entries that become active were open before. All other changes affect active entries.
      const currentStatus = potentialNewEntryStatuses.includes('active') ? 'open' : 'active';
      refetchEntries(
        contestId,
        entry => mayHaveStatus(entry, currentStatus) && isAffectedByQuestion(entry, questionId),
      );
      refreshIfPayoutMayChange(questionId);
    },
  );
  useSSEListener(REALTIME_EVENTS.CONTEST_STATUS_UPDATED, ({contestId}) => {
    refetchEntries(contestId, () => true);
  });
  useSSEListener(REALTIME_EVENTS.LEADERBOARD_CREATED_EVENT, ({contestId, changedQuestionIds}) => {
    refetchEntries(contestId, entry => {
      if (!mayHaveStatus(entry, 'active')) return false;
      if (!changedQuestionIds) return true;
      return changedQuestionIds.some(questionId => isAffectedByQuestion(entry, questionId));
    });
  });
}
