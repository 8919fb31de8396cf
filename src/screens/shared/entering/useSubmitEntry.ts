import {ContestTypes, EntryStatus, PickEmPrizeTypes} from '@/constants/schema';
import {useMMPEvents} from '@/screens/background/useMMPEvents';
import {
  useClientBackendService,
  useConfigService,
  useContestService,
  useGoogleAnalyticsService,
} from '@/services';
import type {CreatedEntry, PrizesPerGroup, SquadThreshold} from '@/services/records';
import {selectPickEmSelectionsData, store} from '@/store';
import type {ContestScope} from '@/store/contests';
import type {EntryDetails} from '@/store/payments';
import {
  askTwice,
  formatSelections,
  formatThresholds,
  PlayerChangedError,
  readLimit,
  sleep,
  useRequest,
  withinTime,
  type Decimal,
} from '@/utils';

import {pendingError, rejectedError, type EntrySubmitResult} from './outcomes';
import {awaitPayment, endPayment, leavePayment, notePayment, type listEarlier} from '../openPayments/notes';
import {useCreateOnce} from './useCreateOnce';
import {useListEntry} from './useListEntry';

export type EntryToSubmit = ContestScope & {
  playerId: string;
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
  /** The player's entries at the press. */
  earlier: ReturnType<typeof listEarlier>;
  /** This entry was paid for before, though its answer got lost. */
  made?: {paymentId: string; entryId: string};
};

/** What only some games send. */
function ownMembers({contestType, thresholds, prizesPerGroup, rewardId}: EntryToSubmit) {
  if (contestType === ContestTypes.squad) return {thresholds: thresholds && formatThresholds(thresholds)};
  return contestType === ContestTypes.multiLine ? {prizesPerGroup, rewardId} : {};
}

/** Which of two sides each pick is: all that the player's entries tell of it later. */
function sidesOf({selections, ...scope}: EntryToSubmit): EntryDetails['sides'] {
  const groups = selectPickEmSelectionsData(scope)(store.getState()) ?? {};
  const sides = Object.entries(selections).flatMap(([questionId, choiceId]) => {
    const lines = groups[questionId]?.q.flatMap(({c}) => c) ?? [];
    const type = lines.flatMap(({c}) => c).find(([id]) => id === choiceId)?.[1];
    const side = /(over|under)$/i.exec(type ?? '')?.[0].toLowerCase();
    return side === 'over' || side === 'under' ? [[questionId, side]] : [];
  });
  return Object.fromEntries(sides);
}

const noteEntry = (submission: EntryToSubmit) => {
  const {playerId, contestId, contestType, contestRenderType, prizeType, selections, entryFee} = submission;
  const scope = {contestId, contestType, contestRenderType, prizeType};
  const amount = entryFee.toNumber();
  return notePayment(
    {kind: 'entry', ...scope, selections, sides: sidesOf(submission), amount, playerId},
    submission.earlier,
  );
};

/** Creates a paid entry and asks for it until it is decided, or for as long as players should wait. */
export function useSubmitEntry() {
  const contestService = useContestService();
  const clientBackendService = useClientBackendService();
  const configService = useConfigService();
  const googleAnalyticsService = useGoogleAnalyticsService();
  const {sendEntryEvent} = useMMPEvents();
  const {listEntry} = useListEntry();
  const {createOnce, readFound} = useCreateOnce();
  const {request, isLoading} = useRequest();

  /** Without it the entry holds as well, only its wheel can't be drawn. */
  const readWheelLayout = async ({contestType, prizeType}: EntryToSubmit, created: CreatedEntry) => {
    if (contestType !== ContestTypes.multiLine || prizeType !== PickEmPrizeTypes.wheels) return {};
    const {options} = created.prizeData?.[configService.getValue('defaults.groupId', '')] ?? {};
    const reply = clientBackendService.getMultiLineWheelsLayout({prize: {options}});
    const layout = (await withinTime(reply, readLimit).catch(() => undefined))?.layout;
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

  const submitEntry = async (submission: EntryToSubmit): Promise<EntrySubmitResult> => {
    const {contestId, selections, entryFee, prizeType, xpointToken, made} = submission;
    const delays = configService.getValue('defaults.settings.polling.entries', [500, 1250]);

    const create = () =>
      contestService.createContestEntry({
        contestId,
        selections: formatSelections(selections),
        groupIds: [configService.getValue('defaults.groupId', '')],
        entryFee,
        prizeType,
        xpointToken,
        ...ownMembers(submission),
      });

    const paymentId = made?.paymentId ?? (await noteEntry(submission));
    if (!paymentId) return {error: new PlayerChangedError()};
    if (made) awaitPayment(paymentId);
    const result = await request(async () => {
      const created = await (made
        ? readFound(paymentId, {contestId, entryId: made.entryId})
        : createOnce({paymentId, contestId, delays}, create));
      if (!created) return {};

      const wheel = await readWheelLayout(submission, created);
      report(submission, created);
      const ids = {contestId, entryId: created._id};
      for (const delay of delays) {
        await sleep(delay);
        const entry = await askTwice(() => check(ids));
        if (entry?.entryStatus === EntryStatus.rejected) {
          endPayment(paymentId, {state: 'failed'});
          throw rejectedError();
        }
        if (entry?.entryStatus === EntryStatus.active || entry?.entryStatus === EntryStatus.open) {
          endPayment(paymentId, {state: 'made', bookingId: created._id});
          void listEntry(ids);
          return {accepted: {...entry, ...wheel}};
        }
      }
      // The player is told to look there.
      void listEntry(ids);
      return {pending: {...created, ...wheel}};
    });
    leavePayment(paymentId);

    if (result.error) return {error: result.error};
    if (result.accepted) return {entry: result.accepted, success: true, error: null};
    return {entry: result.pending, success: false, error: pendingError()};
  };

  return {submitEntry, isLoading};
}
