import {deepEqual} from 'fast-equals';

import {ContestTypes, PickEmPrizeTypes} from '@/constants/schema';
import type {PrizesPerGroup, SquadThreshold} from '@/services/records';
import {selectPickEmSelectionsData, getSignedInUserId, store} from '@/store';
import type {ContestScope} from '@/store/contests';
import type {EntryDetails, PendingPayment} from '@/store/payments';
import type {Decimal} from '@/utils';

import {fetchExistingIds, type ExistingIds} from '../pendingPayments/fetchRecords';

/** What a screen offers to pay for. */
export type EntryDraft = ContestScope & {
  contestType: ContestTypes;
  /** Choice ids by question id. */
  selections?: {[questionId: string]: string};
  /** In cents. */
  entryFee?: Decimal;
  prizeType?: PickEmPrizeTypes;
  /** The tiers that a squad's player was shown. */
  thresholds?: SquadThreshold[];
  /** The tables that the player was shown in other games, as they came. */
  prizesPerGroup?: PrizesPerGroup;
  rewardId?: string;
};

/** What one press was for, however long it takes. */
export type EntryPurchase = ContestScope & {
  contestType: ContestTypes;
  selections: {[questionId: string]: string};
  entryFee: Decimal;
  prizeType: PickEmPrizeTypes;
  thresholds?: SquadThreshold[];
  prizesPerGroup?: PrizesPerGroup;
  rewardId?: string;
  playerId: string;
  pressedAt: number;
  /** The player's entries at the press. */
  existingIds: ExistingIds;
};

/** Nothing when it could never be sent. */
export function createEntryPurchase({
  selections = {},
  entryFee,
  prizeType,
  ...offer
}: EntryDraft): EntryPurchase | undefined {
  const lacksPrizes =
    (offer.contestType === ContestTypes.squad && !offer.thresholds) ||
    (offer.contestType === ContestTypes.multiLine && !offer.prizesPerGroup);
  if (!entryFee || lacksPrizes || !Object.keys(selections).length) return undefined;
  return {
    ...offer,
    selections,
    entryFee,
    prizeType: prizeType ?? PickEmPrizeTypes.default,
    playerId: getSignedInUserId(),
    pressedAt: Date.now(),
    existingIds: fetchExistingIds('entry'),
  };
}

/** Which of two sides each pick is: all that the player's entries tell of it later. */
function sidesOf({selections, contestId, contestRenderType}: EntryPurchase): EntryDetails['sides'] {
  const groups = selectPickEmSelectionsData({contestId, contestRenderType})(store.getState()) ?? {};
  const sides = Object.entries(selections).flatMap(([questionId, choiceId]) => {
    const lines = groups[questionId]?.q.flatMap(({c}) => c) ?? [];
    const type = lines.flatMap(({c}) => c).find(([id]) => id === choiceId)?.[1];
    const side = /(over|under)$/i.exec(type ?? '')?.[0].toLowerCase();
    return side === 'over' || side === 'under' ? [[questionId, side]] : [];
  });
  return Object.fromEntries(sides);
}

/** By which it is found again when its answer gets lost. */
export function toPaymentRecord(entry: EntryPurchase) {
  const {playerId, contestId, contestType, contestRenderType, prizeType, selections, entryFee} = entry;
  const details = {contestId, contestType, contestRenderType, prizeType, selections, sides: sidesOf(entry)};
  return {kind: 'entry' as const, playerId, amount: entryFee.toNumber(), ...details};
}

export const isPaymentForEntry = (
  payment: PendingPayment,
  {contestId, prizeType, selections, entryFee}: EntryPurchase,
) =>
  payment.kind === 'entry' &&
  entryFee.eq(payment.amount) &&
  deepEqual([payment.contestId, payment.prizeType, payment.selections], [contestId, prizeType, selections]);
