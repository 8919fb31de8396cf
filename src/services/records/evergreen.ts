import type {ContestRenderTypes} from '@/constants/schema';

import type {Cents, OpenEnum, PerPrizeType} from './common';
import type {WheelsData} from './contests';

/** A contest in the older pick'em game. `sections` and `questions` are untyped because the app doesn't use them. */
export type EvergreenContestType = {
  _id: string;
  title: string;
  renderType: OpenEnum<ContestRenderTypes>;
  minLegs?: number;
  maxLegs?: number;
  minEntryFee?: Cents;
  minLegsPerPrizeType?: PerPrizeType<number>;
  maxLegsPerPrizeType?: PerPrizeType<number>;
  payoutPerLegPerPrizeType?: PerPrizeType<{[legs: string]: number}>;
  entryFeePerLegPerPrizeType?: PerPrizeType<{[legs: string]: Cents}>;
  promotionalMaxEntryFee?: Cents;
  restrictions?: {_id: string}[];
  returnToLobbyOnSubmit?: boolean;
  sections?: unknown[];
  questions?: unknown[];
  wheelsData?: Omit<WheelsData, 'maxMultiplier'>;
};

export type EvergreenContestResponse = {contest?: EvergreenContestType};
