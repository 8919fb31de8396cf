import {EntryStatus} from '@/constants/schema';
import {useClientBackendService, useContestService} from '@/services';
import {liveEntryStatuses} from '@/services/entryDefaults';
import type {ContestEntry, CreatedEntry, CreatedEntryReply} from '@/services/records';
import {selectMadeEntries, signedInUserId, store} from '@/store';
import {noteMadeEntry} from '@/store/ui';
import {isRefusal, PlayerChangedError, questionIdsOf, sleep} from '@/utils';

type Picks = {
  contestId: string;
  /** Choice ids by question id. */
  selections: {[questionId: string]: string};
};

/**
 * Picks whose entry was sent without an answer, with the entries that were known before. They outlive the screen, which
 * may be closed and opened again.
 */
const unanswered = new Map<string, Set<string>>();

/** The same picks make the same entry, in whatever order they were made. */
const keyOf = ({contestId, selections}: Picks) =>
  [signedInUserId(), contestId, ...Object.entries(selections).map(String).sort()].join();

const isOf = ({contestId, selections}: Picks, entry: ContestEntry) =>
  entry.contestId === contestId &&
  String(questionIdsOf(entry).sort()) === String(Object.keys(selections).sort());

/**
 * Sends an entry so that it is never paid for twice. When the answer gets lost on its way, the player's entries tell
 * whether there is one; when they can't be read either, nobody knows, and nothing is given back.
 */
export function useCreateOnce() {
  const contestService = useContestService();
  const clientBackendService = useClientBackendService();

  const find = async (picks: Picks, known: Set<string>) => {
    const statuses = [...liveEntryStatuses, EntryStatus.pending, EntryStatus.reserved];
    const {entries} = await clientBackendService.getLiveEntries({userId: signedInUserId(), statuses});
    const found = entries.find(entry => !known.has(entry._id) && isOf(picks, entry));
    if (!found) return undefined;
    return (await contestService.getPendingEntry({contestId: picks.contestId, entryId: found._id})).entry;
  };

  /** Looks after each delay. Without an entry it says whether the player's entries could be read. */
  const lookFor = async (picks: Picks, known: Set<string>, delays: number[]) => {
    let isSure = false;
    for (const delay of delays) {
      await sleep(delay);
      try {
        const entry = await find(picks, known);
        if (entry) return {entry, isSure: true};
        isSure = true;
      } catch (cause) {
        if (cause instanceof PlayerChangedError) throw cause;
      }
    }
    return {isSure};
  };

  return async (
    {delays, ...picks}: Picks & {delays: number[]},
    create: () => Promise<CreatedEntryReply>,
  ): Promise<CreatedEntry | undefined> => {
    const key = keyOf(picks);
    const settle = (entry?: CreatedEntry) => {
      if (entry) {
        unanswered.delete(key);
        store.dispatch(noteMadeEntry({entryId: entry._id}));
      }
      return entry;
    };

    const earlier = unanswered.get(key);
    if (earlier) {
      const {entry, isSure} = await lookFor(picks, earlier, [0]);
      if (entry || !isSure) return settle(entry);
    }

    const state = store.getState();
    // The wheel is spun for the same picks again, maybe before the first entry is listed.
    const known = new Set([...Object.keys(state.entries), ...Object.keys(selectMadeEntries(state))]);
    let failure: unknown = new Error('The reply has no entry');
    try {
      const {createdEntry} = await create();
      if (createdEntry) return settle(createdEntry);
    } catch (cause) {
      if (isRefusal(cause) || cause instanceof PlayerChangedError) {
        unanswered.delete(key);
        throw cause;
      }
      failure = cause;
    }

    unanswered.set(key, known);
    const {entry, isSure} = await lookFor(picks, known, delays.length ? delays : [0]);
    if (!entry && isSure) throw failure;
    return settle(entry);
  };
}
