import {ContestTypes} from '@/constants/schema';
import {useConfigService, useContestService, useGoogleAnalyticsService} from '@/services';
import type {ContestEntry, FreeEntrySelections, GameScoreAnswer, MultiSportAnswer} from '@/services/records';
import {useAppDispatch} from '@/store';
import {setEntry} from '@/store/entries';
import {useOperation} from '@/utils';

import {useFetchEntries} from './useFetchEntries';

type Edit<Answer> = {entry: ContestEntry; selections: {[questionId: string]: Answer}};

/** The same picks with their new answers. */
const answered = <Pick extends {questionId: string}, Answer>(
  picks: Pick[] | undefined,
  selections: {[questionId: string]: Answer},
) => picks?.map(pick => ({...pick, selection: selections[pick.questionId]!}));

/** Enters free contests, and changes the answers given there. */
export function useSubmitFTPEntry() {
  const contestService = useContestService();
  const configService = useConfigService();
  const googleAnalyticsService = useGoogleAnalyticsService();
  const {fetchEntry} = useFetchEntries();
  const dispatch = useAppDispatch();

  const edit = ({_id, contestId}: ContestEntry, selections: FreeEntrySelections) =>
    contestService.editPickEmContestEntry({contestId, entryId: _id, selections});

  return useOperation({
    submitEntry: async ({contestId, selections}: {contestId: string; selections: FreeEntrySelections}) => {
      const groupIds = [configService.getValue('defaults.groupId', '')];
      const {createdEntry} = await contestService.createPickEmContestEntry({contestId, selections, groupIds});
      await fetchEntry({contestId, entryId: createdEntry._id});
      const legs = Object.keys(selections).length;
      void googleAnalyticsService.logEntry({contestType: ContestTypes.pickEm, legs});
    },
    editGameScoreEntry: async ({entry, selections}: Edit<GameScoreAnswer>) => {
      await edit(entry, selections);
      const gameScoreSelections = answered(entry.gameScoreSelections, selections);
      dispatch(setEntry({entry: {...entry, gameScoreSelections}}));
    },
    editMultiSportEntry: async ({entry, selections}: Edit<MultiSportAnswer>) => {
      await edit(entry, selections);
      const multiSportSelections = answered(entry.multiSportSelections, selections);
      dispatch(setEntry({entry: {...entry, multiSportSelections}}));
    },
  });
}
