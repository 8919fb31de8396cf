import {ContestTypes} from '@/constants/schema';
import {useMMPEvents} from '@/screens/background/useMMPEvents';
import {useConfigService, useContestService, useGoogleAnalyticsService} from '@/services';
import type {CreatedEntry} from '@/services/records';
import {formatSelections, formatThresholds} from '@/utils';

import {payOnce, type PaymentOutcome} from '../pendingPayments/payOnce';
import {toPaymentRecord, type EntryPurchase} from './entryPurchase';
import {useFetchNewEntry} from './useFetchNewEntry';
import {useFetchWheelLayout} from './useFetchWheelLayout';

/** Returns the request fields that depend on the contest type. */
function getContestTypeFields({contestType, thresholds, prizesPerGroup, rewardId}: EntryPurchase) {
  switch (contestType) {
    case ContestTypes.squad:
      return {thresholds: thresholds && formatThresholds(thresholds)};
    case ContestTypes.multiLine:
      return {prizesPerGroup, rewardId};
    default:
      return {};
  }
}

/** Creates a paid entry and waits for the server to accept or reject it, up to a time limit. */
export function useSubmitEntry() {
  const contestService = useContestService();
  const configService = useConfigService();
  const googleAnalyticsService = useGoogleAnalyticsService();
  const {sendEntryEvent} = useMMPEvents();
  const {fetchNewEntry} = useFetchNewEntry();
  const {fetchWheelLayout} = useFetchWheelLayout();

  const createEntry = async (purchase: EntryPurchase, xpointToken: string) => {
    const {createdEntry} = await contestService.createContestEntry({
      contestId: purchase.contestId,
      selections: formatSelections(purchase.selections),
      groupIds: [configService.getValue('defaults.groupId', '')],
      entryFee: purchase.entryFee,
      prizeType: purchase.prizeType,
      xpointToken,
      ...getContestTypeFields(purchase),
    });
    return createdEntry;
  };

  const logCreatedEntry = (purchase: EntryPurchase, {_id, audit}: CreatedEntry) => {
    const {contestId, contestType, entryFee, selections, prizeType} = purchase;
    void sendEntryEvent({entryFee, contestId, entryId: _id, isFirstEntry: audit?.isFirstEntry});
    void googleAnalyticsService.logEntry({
      contestType,
      entryFee,
      legs: Object.keys(selections).length,
      prizeType,
    });
  };

  const submitEntry = (
    purchase: EntryPurchase,
    xpointToken: string,
    showOutcome: (outcome: PaymentOutcome) => Promise<void>,
  ) => {
    // Log the entry only once, even if both the response and the outcome contain it.
    let isLogged = false;
    const logOnce = (entry: CreatedEntry) => {
      if (!isLogged) logCreatedEntry(purchase, entry);
      isLogged = true;
    };
    let wheelLayoutRequest: ReturnType<typeof fetchWheelLayout> | undefined;

    return payOnce(toPaymentRecord(purchase), {
      existingIds: purchase.existingIds,
      delays: configService.getValue('defaults.settings.polling.entries', [500, 1250]),
      send: async () => {
        const entry = await createEntry(purchase, xpointToken);
        if (entry) logOnce(entry);
        // Load the wheel while waiting for the server to accept the entry.
        if (entry?.prizeData) wheelLayoutRequest = fetchWheelLayout(purchase, entry);
        return {entry};
      },
      showOutcome: async outcome => {
        const isAccepted = outcome.status === 'completed' || outcome.status === 'pending';
        if (!isAccepted || !outcome.entry) return showOutcome(outcome);
        const {entry} = outcome;
        logOnce(entry);
        wheelLayoutRequest ??= fetchWheelLayout(purchase, entry);
        void fetchNewEntry({
          contestId: purchase.contestId,
          entryId: entry._id,
          entryStatus: entry.entryStatus,
        });
        const layoutFields = await wheelLayoutRequest;
        return showOutcome({...outcome, entry: {...entry, ...layoutFields}});
      },
    });
  };

  return {submitEntry};
}
