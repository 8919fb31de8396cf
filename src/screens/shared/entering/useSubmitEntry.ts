import {ContestTypes, EntryStatus, PickEmPrizeTypes} from '@/constants/schema';
import {useMMPEvents} from '@/screens/background/useMMPEvents';
import {useFetchEntries} from '@/screens/entries/useFetchEntries';
import {
  useClientBackendService,
  useConfigService,
  useContestService,
  useGoogleAnalyticsService,
} from '@/services';
import type {CreatedEntry, PrizesPerGroup, SquadThreshold} from '@/services/records';
import {
  formatSelections,
  formatThresholds,
  PlayerChangedError,
  sleep,
  useRequest,
  withinTime,
  type Decimal,
} from '@/utils';

import {untilAnswered} from '../untilAnswered';
import {pendingError, rejectedError, type EntrySubmitResult} from './outcomes';
import {useCreateOnce} from './useCreateOnce';

export type EntryToSubmit = {
  contestId: string;
  contestType: ContestTypes;
  /** Choice ids by question id. */
  selections: {[questionId: string]: string};
  /** In cents. */
  entryFee: Decimal;
  prizeType: PickEmPrizeTypes;
  /** Empty for internal testers, who may play from anywhere. */
  xpointToken: string;
  /** The tiers that a squad's player was shown. */
  thresholds?: SquadThreshold[];
  /** The tables that the player was shown in other games, as they came. */
  prizesPerGroup?: PrizesPerGroup;
  rewardId?: string;
};

/** What only some games send. */
function ownMembers({contestType, thresholds, prizesPerGroup, rewardId}: EntryToSubmit) {
  if (contestType === ContestTypes.squad) return {thresholds: thresholds && formatThresholds(thresholds)};
  return contestType === ContestTypes.multiLine ? {prizesPerGroup, rewardId} : {};
}

/** Reads that take longer count as failed. */
const readLimit = 15_000;

/** Creates a paid entry and asks for it until it is decided, or for as long as players should wait. */
export function useSubmitEntry() {
  const contestService = useContestService();
  const clientBackendService = useClientBackendService();
  const configService = useConfigService();
  const googleAnalyticsService = useGoogleAnalyticsService();
  const {sendEntryEvent} = useMMPEvents();
  const {fetchEntry} = useFetchEntries();
  const createOnce = useCreateOnce();
  const {request, isLoading} = useRequest();

  /** Without it the entry holds as well, only its wheel can't be drawn. */
  const readWheelLayout = async ({contestType, prizeType}: EntryToSubmit, created: CreatedEntry) => {
    if (contestType !== ContestTypes.multiLine || prizeType !== PickEmPrizeTypes.wheels) return {};
    const {options} = created.prizeData?.[configService.getValue('defaults.groupId', '')] ?? {};
    const reply = clientBackendService.getMultiLineWheelsLayout({prize: {options}});
    const {layout} = await withinTime(reply, readLimit).catch(() => ({layout: undefined}));
    return layout && {wheelLayout: layout};
  };

  const report = (
    {contestId, contestType, entryFee, selections, prizeType}: EntryToSubmit,
    {_id, audit}: CreatedEntry,
  ) => {
    void sendEntryEvent({entryFee, contestId, entryId: _id, isFirstEntry: audit?.isFirstEntry});
    void googleAnalyticsService.logEntry({
      contestType,
      entryFee,
      legs: Object.keys(selections).length,
      prizeType,
    });
  };

  /** A check that fails says nothing about the entry: it is there and paid for. */
  const check = async (ids: {contestId: string; entryId: string}) => {
    try {
      return (await withinTime(contestService.getPendingEntry(ids), readLimit)).entry;
    } catch (cause) {
      if (cause instanceof PlayerChangedError) throw cause;
      return undefined;
    }
  };

  /** Players are sent to their list next: there it must be, also when a read fails. */
  const listEntry = (ids: {contestId: string; entryId: string}) => untilAnswered(() => fetchEntry(ids));

  const submitEntry = async (submission: EntryToSubmit): Promise<EntrySubmitResult> => {
    const {contestId, selections, entryFee, prizeType, xpointToken} = submission;
    const delays = configService.getValue('defaults.settings.polling.entries', [500, 1250]);

    const result = await request(async () => {
      const created = await createOnce({contestId, selections, delays}, () =>
        contestService.createContestEntry({
          contestId,
          selections: formatSelections(selections),
          groupIds: [configService.getValue('defaults.groupId', '')],
          entryFee,
          prizeType,
          xpointToken,
          ...ownMembers(submission),
        }),
      );
      if (!created) return {};

      const wheel = await readWheelLayout(submission, created);
      report(submission, created);
      const ids = {contestId, entryId: created._id};
      for (const delay of delays) {
        await sleep(delay);
        const entry = await check(ids);
        if (entry?.entryStatus === EntryStatus.rejected) throw rejectedError();
        if (entry?.entryStatus === EntryStatus.active || entry?.entryStatus === EntryStatus.open) {
          void listEntry(ids);
          return {accepted: {...entry, ...wheel}};
        }
      }
      return {pending: {...created, ...wheel}};
    });

    if (result.error) return {error: result.error};
    if (result.accepted) return {entry: result.accepted, success: true, error: null};
    return {entry: result.pending, success: false, error: pendingError()};
  };

  return {submitEntry, isLoading};
}
