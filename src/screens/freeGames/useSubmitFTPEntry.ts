import {deepEqual} from 'fast-equals';

import {ContestTypes, EntryStatus} from '@/constants/schema';
import {useFetchNewEntry} from '@/screens/shared/entrySubmission/useFetchNewEntry';
import {storeEntry} from '@/screens/shared/storeEntries';
import {useConfigService, useContestService, useGoogleAnalyticsService} from '@/services';
import type {
  ContestEntry,
  FreeEntrySelections,
  FreeToPlayPick,
  GameScoreAnswer,
  MultiSportAnswer,
} from '@/services/records';
import {ensureSaved, readTimeout, useOperation, withTimeout} from '@/utils';

import {getAnswersByQuestion} from './getAnswersByQuestion';
import {useFindFreeEntry} from './useFindFreeEntry';

type NewEntry = {contestId: string; selections: FreeEntrySelections};

type EditedEntry<Answer> = {entry: ContestEntry; selections: {[questionId: string]: Answer}};

const updateAnswers = <Pick extends {questionId: string}, Answer>(
  picks: Pick[] | undefined,
  selections: {[questionId: string]: Answer},
) => picks?.map(pick => ({...pick, selection: selections[pick.questionId]!}));

/** Returns functions that create and edit entries in free contests. */
export function useSubmitFTPEntry() {
  const contestService = useContestService();
  const {findFreeEntry} = useFindFreeEntry();
  const configService = useConfigService();
  const googleAnalyticsService = useGoogleAnalyticsService();
  const {fetchNewEntry} = useFetchNewEntry();

  /** Returns whether the server has saved these answers. Also stores the entry, so the player can edit it. */
  const fetchAndCompareEntry = async ({contestId, selections}: NewEntry) => {
    const entry = await findFreeEntry(contestId);
    if (!entry) return false;
    const picks: FreeToPlayPick[] = entry.gameScoreSelections ?? entry.multiSportSelections ?? [];
    return deepEqual(getAnswersByQuestion<FreeToPlayPick['selection']>(picks), selections);
  };

  const sendEditedAnswers = ({_id: entryId, contestId}: ContestEntry, selections: FreeEntrySelections) =>
    ensureSaved(
      contestService.editPickEmContestEntry({contestId, entryId, selections}),
      () => fetchAndCompareEntry({contestId, selections}),
      {verifyAfterRejection: true},
    );

  return useOperation({
    submitEntry: async (newEntry: NewEntry) => {
      const {contestId, selections} = newEntry;
      const groupIds = [configService.getValue('defaults.groupId', '')];
      const createEntry = async () => {
        const response = await contestService.createPickEmContestEntry({...newEntry, groupIds});
        const entryId = response?.createdEntry?._id;
        const entryRequest: Promise<unknown> = entryId
          ? fetchNewEntry({contestId, entryId, entryStatus: EntryStatus.upcoming})
          : findFreeEntry(contestId);
        // Ignore errors, because the entry has already been created.
        await withTimeout(entryRequest, readTimeout).catch(() => {});
      };
      await ensureSaved(createEntry(), () => fetchAndCompareEntry(newEntry), {verifyAfterRejection: true});
      const legs = Object.keys(selections).length;
      void googleAnalyticsService.logEntry({contestType: ContestTypes.pickEm, legs});
    },
    editGameScoreEntry: async ({entry, selections}: EditedEntry<GameScoreAnswer>) => {
      await sendEditedAnswers(entry, selections);
      const gameScoreSelections = updateAnswers(entry.gameScoreSelections, selections);
      storeEntry({...entry, gameScoreSelections});
    },
    editMultiSportEntry: async ({entry, selections}: EditedEntry<MultiSportAnswer>) => {
      await sendEditedAnswers(entry, selections);
      const multiSportSelections = updateAnswers(entry.multiSportSelections, selections);
      storeEntry({...entry, multiSportSelections});
    },
  });
}
