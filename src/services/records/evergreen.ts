import type {ContestRenderTypes} from '@/constants/schema';

import type {Cents, Open, PerPrizeType} from './common';
import type {WheelsData} from './contests';

/** A contest of the older pick'em game. No screen shows one, so what its sections and questions hold stays open. */
export type EvergreenContestType = {
  _id: string;
  title: string;
  renderType: Open<ContestRenderTypes>;
  minLegs?: number | null;
  maxLegs?: number | null;
  minEntryFee?: Cents | null;
  minLegsPerPrizeType?: PerPrizeType<number> | null;
  maxLegsPerPrizeType?: PerPrizeType<number> | null;
  payoutPerLegPerPrizeType?: PerPrizeType<{[legs: string]: number}> | null;
  entryFeePerLegPerPrizeType?: PerPrizeType<{[legs: string]: Cents}> | null;
  promotionalMaxEntryFee?: Cents | null;
  restrictions?: {_id: string}[] | null;
  returnToLobbyOnSubmit?: boolean | null;
  sections?: unknown[] | null;
  questions?: unknown[] | null;
  wheelsData?: Omit<WheelsData, 'maxMultiplier'> | null;
};

export type EvergreenContestReply = {contest?: EvergreenContestType | null};
