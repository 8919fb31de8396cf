import {deepEqual} from 'fast-equals';

import {ContestTypes, PickEmPrizeTypes} from '@/constants/schema';
import type {PrizesPerGroup, SquadThreshold} from '@/services/records';
import {getSignedInUserId} from '@/store';
import type {ContestScope} from '@/store/contests';
import type {PendingPayment} from '@/store/payments';
import type {Decimal} from '@/utils';

import {fetchExistingIds, type ExistingIdsRequest} from '../pendingPayments/fetchRecords';
import {getPickedSides} from './getPickedSides';

/** An entry that the player hasn't submitted yet. Values that haven't been chosen or loaded are undefined. */
export type EntryDraft = ContestScope & {
  contestType: ContestTypes;
  /** Choice IDs by question ID. */
  selections?: {[questionId: string]: string};
  /** In cents. */
  entryFee?: Decimal;
  prizeType?: PickEmPrizeTypes;
  /** The milestones shown to the player. Only squads have them. */
  thresholds?: SquadThreshold[];
  /** The payout tables shown to the player. Squads don't have any. */
  prizesPerGroup?: PrizesPerGroup;
  rewardId?: string;
};

/** Snapshot of the draft, taken when the player taps the pay button. Later changes on the screen don't affect it. */
export type EntryPurchase = EntryDraft &
  Required<Pick<EntryDraft, 'selections' | 'entryFee' | 'prizeType'>> & {
    playerId: string;
    pressedAt: number;
    /** IDs of the player's existing entries. Used to identify the new one. */
    existingIds: ExistingIdsRequest;
  };

/** Returns undefined if a value that the server requires is missing. */
export function createEntryPurchase(draft: EntryDraft): EntryPurchase | undefined {
  const {contestType, selections = {}, entryFee} = draft;
  if (!entryFee || !Object.keys(selections).length) return undefined;
  if (contestType === ContestTypes.squad && !draft.thresholds) return undefined;
  if (contestType === ContestTypes.multiLine && !draft.prizesPerGroup) return undefined;
  return {
    ...draft,
    selections,
    entryFee,
    prizeType: draft.prizeType ?? PickEmPrizeTypes.default,
    playerId: getSignedInUserId(),
    pressedAt: Date.now(),
    existingIds: fetchExistingIds('entry'),
  };
}

/** Returns the data to save on the device so that the app can find the entry if the response is lost. */
export function toPaymentRecord(entry: EntryPurchase) {
  const {playerId, contestId, contestType, contestRenderType, prizeType, selections, entryFee} = entry;
  return {
    kind: 'entry' as const,
    playerId,
    amount: entryFee.toNumber(),
    contestId,
    contestType,
    contestRenderType,
    prizeType,
    selections,
    sides: getPickedSides(entry),
  };
}

/** Returns whether the payment is for an entry with the same contest, picks, prize type, and fee. */
export function isPaymentForEntry(payment: PendingPayment, entry: EntryPurchase) {
  if (payment.kind !== 'entry' || !entry.entryFee.eq(payment.amount)) return false;
  return (
    payment.contestId === entry.contestId &&
    payment.prizeType === entry.prizeType &&
    deepEqual(payment.selections, entry.selections)
  );
}
