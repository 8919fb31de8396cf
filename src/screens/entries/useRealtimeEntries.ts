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

/** Keeps the signed-in player's live entries up to date while the calling component is mounted. */
export function useRealtimeEntries() {
  const {refetchEntries} = useRefetchEntries();
  const {refreshIfPayoutMayChange} = useRefreshWhenEntriesSettle();

  useSSEListener(
    REALTIME_EVENTS.ENTRIES_STATUSES_UPDATED,
    ({contestId, questionId, potentialNewEntryStatuses = []}) => {
      // Entries that become active were open before. All other changes affect active entries.
      const status = potentialNewEntryStatuses.includes('active') ? 'open' : 'active';
      refetchEntries({contestId, status, questionIds: questionId ? [questionId] : undefined});
      refreshIfPayoutMayChange(questionId);
    },
  );
  useSSEListener(REALTIME_EVENTS.CONTEST_STATUS_UPDATED, ({contestId}) => refetchEntries({contestId}));
  useSSEListener(REALTIME_EVENTS.LEADERBOARD_CREATED_EVENT, ({contestId, changedQuestionIds}) => {
    refetchEntries({contestId, status: 'active', questionIds: changedQuestionIds});
  });
}

const selectLiveEntries = (userId: string) => selectEntries({statuses: liveEntryStatuses, userId});

/** Describes the entries that an event affects. Omitted fields match all entries. */
type AffectedEntries = {
  contestId?: string;
  /** Status before the event. */
  status?: EntryStatus;
  questionIds?: string[];
};

/** Returns a function that refetches the live entries that an event affects. */
function useRefetchEntries() {
  const {fetchEntry} = useFetchEntries();
  /** Entries to refetch. Maps entry IDs to contest IDs. */
  const outdatedEntries = useRef(new Map<string, string>());
  /** Entries that are being fetched. */
  const loadingEntries = useRef(new Map<string, string>());

  const {refetchDebounced} = useRefetch(
    async () => {
      loadingEntries.current = outdatedEntries.current;
      outdatedEntries.current = new Map();

      const updates = startUpdateBatches();
      const errors: OperationError[] = [];
      const fetchTasks = [...loadingEntries.current].map(([entryId, contestId]) => async () => {
        const {error} = await fetchEntry({entryId, contestId}, updates.add);
        if (!error) return;
        errors.push(error);
        outdatedEntries.current.set(entryId, contestId);
      });
      await runTasks(fetchTasks, 4);

      updates.finish();
      loadingEntries.current = new Map();
      // `useRefetch` may stop retrying after a client error, so prefer any other error.
      return {error: errors.find(error => !isClientError(error)) ?? errors[0]};
    },
    {refetchWhenHidden: true},
  );

  const refetchEntries = ({contestId, status, questionIds}: AffectedEntries) => {
    const liveEntries = selectLiveEntries(getSignedInUserId())(store.getState());
    for (const entry of liveEntries) {
      const isInContest = !contestId || !entry.contestId || entry.contestId === contestId;
      // The stored status may be outdated while the entry is being fetched.
      const mayHaveStatus = !status || entry.status === status || loadingEntries.current.has(entry._id);
      const hasQuestion = !questionIds || questionIds.some(id => isAffectedByQuestion(entry, id));
      if (isInContest && mayHaveStatus && hasQuestion) {
        outdatedEntries.current.set(entry._id, contestId ?? entry.contestId);
      }
    }
    if (outdatedEntries.current.size) refetchDebounced();
  };
  return {refetchEntries};
}

/**
 * Applies store updates in batches, because each update can reorder the list and change the tab's badge. Ignores
 * updates after the player has logged out.
 */
function startUpdateBatches() {
  const player = createPlayerGuard();
  const pendingUpdates: (() => void)[] = [];
  const applyPendingUpdates = () => {
    const updates = pendingUpdates.splice(0);
    if (player.isSignedIn()) updates.forEach(updateStore => updateStore());
  };
  const timer = setInterval(applyPendingUpdates, batchTime);
  return {
    add: (updateStore: () => void) => pendingUpdates.push(updateStore),
    finish() {
      clearInterval(timer);
      applyPendingUpdates();
    },
  };
}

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
