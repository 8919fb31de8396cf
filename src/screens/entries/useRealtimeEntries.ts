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

/** Entries of one game settle together; by then the replies of all of them are there. */
const settlingTime = 500;

const selectLiveEntries = (userId: string) => selectEntries({statuses: liveEntryStatuses, userId});

/** An entry that is over has moved to the history, and perhaps money to the wallet. */
function useFollowSettledEntries() {
  const userId = useReduxSelector(selectUserId);
  const ids = useReduxSelector(state => selectLiveEntries(userId)(state).map(({_id}) => _id));
  const dispatch = useAppDispatch();
  const {fetchWalletBalance} = useFetchWalletBalance();
  const refresh = useDebouncedCallback(() => {
    dispatch(triggerRefreshHistory());
    void fetchWithRetry(fetchWalletBalance);
  }, settlingTime);

  const last = useRef({userId, ids});
  useEffect(() => {
    const {userId: lastUserId, ids: lastIds} = last.current;
    last.current = {userId, ids};
    if (userId === lastUserId && lastIds.some(id => !ids.includes(id))) refresh();
  }, [userId, ids, refresh]);

  return {
    /** A pick that is called off after its entry was paid out corrects the payout. */
    followCorrections: (questionId?: string) => {
      const isSettled = ({status}: ContestEntry) => !liveEntryStatuses.some(live => live === status);
      const entries = Object.values(store.getState().entries).filter(entry =>
        isAffectedByQuestion(entry, questionId),
      );
      if (entries.some(entry => entry.userId === getSignedInUserId() && isSettled(entry))) refresh();
    },
  };
}

/** Keeps the signed-in player's live entries as they stand, for as long as its owner is there. */
export function useRealtimeEntries() {
  const {fetchEntry} = useFetchEntries();
  const {followCorrections} = useFollowSettledEntries();

  /** The contests of the entries that are to be read, and of those that are being read. */
  const changed = useRef(new Map<string, string>());
  const inFlight = useRef(new Map<string, string>());

  const {refetchDebounced} = useRefetch(
    async () => {
      const asked = changed.current;
      inFlight.current = asked;
      changed.current = new Map();
      const errors: OperationError[] = [];
      // Each changes the order of the list, and how many the tab counts: they do so together.
      const player = createPlayerGuard();
      const found: (() => void)[] = [];
      const tellAll = () => found.splice(0).forEach(tell => player.isSignedIn() && tell());
      const timer = setInterval(tellAll, settlingTime);
      const readOne =
        ([entryId, contestId]: [string, string]) =>
        async () => {
          const {error} = await fetchEntry({entryId, contestId}, tell => found.push(tell));
          if (!error) return;
          errors.push(error);
          changed.current.set(entryId, contestId);
        };
      await runTasks([...asked].map(readOne), 4);
      clearInterval(timer);
      tellAll();
      inFlight.current = new Map();
      // One that is refused for good must not keep the others from being read.
      return {error: errors.find(error => !isClientError(error)) ?? errors[0]};
    },
    {refetchWhenHidden: true},
  );

  const reload = (contestId: string | undefined, isAffected: (entry: ContestEntry) => boolean) => {
    for (const entry of selectLiveEntries(getSignedInUserId())(store.getState())) {
      const {_id, contestId: own} = entry;
      const told = contestId ?? own;
      if ((own ?? told) === told && isAffected(entry)) changed.current.set(_id, told);
    }
    if (changed.current.size) refetchDebounced();
  };
  /** While an entry is read, nobody knows how it stands. */
  const mayBe = (status: EntryStatus, entry: ContestEntry) =>
    entry.status === status || inFlight.current.has(entry._id);

  useSSEListener(
    REALTIME_EVENTS.ENTRIES_STATUSES_UPDATED,
    ({contestId, questionId, potentialNewEntryStatuses = []}) => {
      const status = potentialNewEntryStatuses.includes('active') ? 'open' : 'active';
      reload(contestId, entry => mayBe(status, entry) && isAffectedByQuestion(entry, questionId));
      followCorrections(questionId);
    },
  );
  useSSEListener(REALTIME_EVENTS.CONTEST_STATUS_UPDATED, ({contestId}) => {
    reload(contestId, () => true);
  });
  useSSEListener(REALTIME_EVENTS.LEADERBOARD_CREATED_EVENT, ({contestId, changedQuestionIds}) => {
    reload(
      contestId,
      entry =>
        mayBe('active', entry) &&
        (changedQuestionIds?.some(questionId => isAffectedByQuestion(entry, questionId)) ?? true),
    );
  });
}
