import {deepEqual} from 'fast-equals';

import {ContestTypes} from '@/constants/schema';
import {storeEntry, useFetchEntries} from '@/screens/entries/useFetchEntries';
import {useConfigService, useContestService, useGoogleAnalyticsService} from '@/services';
import type {ContestEntry, FreeEntrySelections, GameScoreAnswer, MultiSportAnswer} from '@/services/records';
import {ensureSaved, readTimeout, useOperation, withTimeout} from '@/utils';

import {useFindFreeEntry} from './useFindFreeEntry';

type Edit<Answer> = {entry: ContestEntry; selections: {[questionId: string]: Answer}};

type Submission = {contestId: string; selections: FreeEntrySelections};

/** The same picks with their new answers. */
const answered = <Pick extends {questionId: string}, Answer>(
  picks: Pick[] | undefined,
  selections: {[questionId: string]: Answer},
) => picks?.map(pick => ({...pick, selection: selections[pick.questionId]!}));

/** Enters free contests, and changes the answers given there. */
export function useSubmitFTPEntry() {
  const contestService = useContestService();
  const {findFreeEntry} = useFindFreeEntry();
  const configService = useConfigService();
  const googleAnalyticsService = useGoogleAnalyticsService();
  const {fetchEntry} = useFetchEntries();

  /**
   * Whether the player's entry says the same. It may have been made although its answer got lost, after which another
   * is refused. Once the client knows the entry, it can be edited.
   */
  const isEntered = async ({contestId, selections}: Submission) => {
    const found = await findFreeEntry(contestId);
    if (!found) return false;
    const picks = found.gameScoreSelections ?? found.multiSportSelections ?? [];
    return deepEqual(
      Object.fromEntries(picks.map(({questionId, selection}) => [questionId, selection])),
      selections,
    );
  };

  const edit = ({_id: entryId, contestId}: ContestEntry, selections: FreeEntrySelections) =>
    ensureSaved(
      contestService.editPickEmContestEntry({contestId, entryId, selections}),
      () => isEntered({contestId, selections}),
      {verifyAfterRejection: true},
    );

  return useOperation({
    submitEntry: async (submission: Submission) => {
      const {contestId, selections} = submission;
      const groupIds = [configService.getValue('defaults.groupId', '')];
      const create = async () => {
        const reply = await contestService.createPickEmContestEntry({...submission, groupIds});
        const entryId = reply?.createdEntry?._id;
        const entry = entryId ? fetchEntry({contestId, entryId}) : findFreeEntry(contestId);
        await withTimeout(entry, readTimeout).catch(() => {});
      };
      await ensureSaved(create(), () => isEntered(submission), {verifyAfterRejection: true});
      const legs = Object.keys(selections).length;
      void googleAnalyticsService.logEntry({contestType: ContestTypes.pickEm, legs});
    },
    editGameScoreEntry: async ({entry, selections}: Edit<GameScoreAnswer>) => {
      await edit(entry, selections);
      const gameScoreSelections = answered(entry.gameScoreSelections, selections);
      storeEntry({...entry, gameScoreSelections});
    },
    editMultiSportEntry: async ({entry, selections}: Edit<MultiSportAnswer>) => {
      await edit(entry, selections);
      const multiSportSelections = answered(entry.multiSportSelections, selections);
      storeEntry({...entry, multiSportSelections});
    },
  });
}
