import {ContestTypes, PickEmPrizeTypes} from '@/constants/schema';
import {useMMPEvents} from '@/screens/background/useMMPEvents';
import {
  useClientBackendService,
  useConfigService,
  useContestService,
  useGoogleAnalyticsService,
} from '@/services';
import type {CreatedEntry} from '@/services/records';
import {formatSelections, formatThresholds, readTimeout, withTimeout} from '@/utils';

import {payOnce, type PaymentOutcome} from '../pendingPayments/payOnce';
import {toPaymentRecord, type EntryPurchase} from './entryPurchase';
import {useFetchNewEntry} from './useFetchNewEntry';

/** What only some games send. */
function ownMembers({contestType, thresholds, prizesPerGroup, rewardId}: EntryPurchase) {
  if (contestType === ContestTypes.squad) return {thresholds: thresholds && formatThresholds(thresholds)};
  return contestType === ContestTypes.multiLine ? {prizesPerGroup, rewardId} : {};
}

/** Creates a paid entry and asks for it until it is decided, or for as long as players should wait. */
export function useSubmitEntry() {
  const contestService = useContestService();
  const clientBackendService = useClientBackendService();
  const configService = useConfigService();
  const googleAnalyticsService = useGoogleAnalyticsService();
  const {sendEntryEvent} = useMMPEvents();
  const {fetchNewEntry} = useFetchNewEntry();

  const create = async (entry: EntryPurchase, xpointToken: string) => {
    const {createdEntry} = await contestService.createContestEntry({
      contestId: entry.contestId,
      selections: formatSelections(entry.selections),
      groupIds: [configService.getValue('defaults.groupId', '')],
      entryFee: entry.entryFee,
      prizeType: entry.prizeType,
      xpointToken,
      ...ownMembers(entry),
    });
    return createdEntry;
  };

  /** Without it the entry holds as well, only its wheel can't be drawn. */
  const readWheelLayout = async ({contestType, prizeType}: EntryPurchase, created: CreatedEntry) => {
    if (contestType !== ContestTypes.multiLine || prizeType !== PickEmPrizeTypes.wheels) return {};
    const {options} = created.prizeData?.[configService.getValue('defaults.groupId', '')] ?? {};
    const reply = clientBackendService.getMultiLineWheelsLayout({prize: {options}});
    const layout = (await withTimeout(reply, readTimeout).catch(() => undefined))?.layout;
    return Array.isArray(layout) && {wheelLayout: layout};
  };

  const report = (
    {contestId, contestType, entryFee, selections, prizeType}: EntryPurchase,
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

  const submitEntry = (
    entry: EntryPurchase,
    xpointToken: string,
    conclude: (ending: PaymentOutcome) => Promise<void>,
  ) => {
    /** As soon as it is created, whatever becomes of it. One whose answer got lost is known only when it is found. */
    let isReported = false;
    const reportOnce = (created: CreatedEntry) => {
      if (!isReported) report(entry, created);
      isReported = true;
    };
    /** Comes beside the decision, where the prizes are known before it. */
    let layout: ReturnType<typeof readWheelLayout> | undefined;
    return payOnce(toPaymentRecord(entry), {
      existingIds: entry.existingIds,
      delays: configService.getValue('defaults.settings.polling.entries', [500, 1250]),
      send: async () => {
        const created = await create(entry, xpointToken);
        if (created) reportOnce(created);
        if (created?.prizeData) layout = readWheelLayout(entry, created);
        return {entry: created};
      },
      showOutcome: async ending => {
        const isThere = ending.status === 'completed' || ending.status === 'pending';
        if (!isThere || !ending.entry) return conclude(ending);
        const created = ending.entry;
        reportOnce(created);
        layout ??= readWheelLayout(entry, created);
        // Players are sent to their list next.
        void fetchNewEntry({contestId: entry.contestId, entryId: created._id});
        return conclude({...ending, entry: {...created, ...(await layout)}});
      },
    });
  };

  return {submitEntry};
}
