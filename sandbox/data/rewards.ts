/*
 * Lists the rewards as frozen seeds that pair the texts shown to players with the numbers behind
 * them. The two are written separately: changing `boost`, `minimumLegs`, or `maximumFee` also
 * means rewording the texts that mention them.
 */
import type {PickEmPrizeTypes, RewardTypes} from '@/constants/schema';
import {deepFreeze} from './deepFreeze';

/**
 * A reward with an empty `prizeTypes` list has 0 for both `minimumLegs` and `maximumFee`. These
 * zeros are placeholders for required fields.
 */
export type RewardSeed = {
  type: RewardTypes;
  title: string;
  subTitle: string;
  quick: string;
  short: string;
  long?: string;
  /** Prize types that the reward can be applied to. Empty for rewards that are never applied to an entry. */
  prizeTypes: PickEmPrizeTypes[];
  /**
   * A factor for the whole payout, not the added share: 1.25 turns a payout of $40 into $50. Only
   * the payout boost sets it.
   */
  boost?: number;
  minimumLegs: number;
  /**
   * In cents. The separator in `25_00` marks the dollars, so the value is 2500, which the text
   * calls $25.
   */
  maximumFee: number;
  /**
   * A duration rather than a date, so the seeds don't become outdated. Longer ones are written as
   * days times 24, so `3 * 24` is 72 hours. Absent for the rewards that are never applied to an
   * entry.
   */
  hoursLeft?: number;
};

export const rewardSeeds: RewardSeed[] = deepFreeze([
  {
    type: 'payoutBoost',
    title: '25% Profit Boost',
    subTitle: 'Win a quarter more',
    quick: 'Boosts your payout by 25%',
    short: "Adds 25% to the payout of one Pick 'Em entry.",
    long: 'Choose this boost when you review your entry. If your picks come in, you are paid a quarter more than the table says. Valid for entries of up to $25 with at least two picks.',
    prizeTypes: ['default', 'wheels'],
    boost: 1.25,
    minimumLegs: 2,
    maximumFee: 25_00,
    hoursLeft: 4,
  },
  {
    type: 'riskFree',
    title: 'Risk-Free Entry',
    subTitle: 'Your fee back if you lose',
    quick: 'Get your entry fee back if you lose',
    short: 'Lose, and we hand your entry fee back.',
    prizeTypes: ['default'],
    minimumLegs: 3,
    maximumFee: 10_00,
    hoursLeft: 10,
  },
  {
    type: 'freeCoverage',
    title: 'Free Coverage',
    subTitle: 'Full payout, and one miss forgiven',
    quick: 'Coverage without the smaller top prize',
    short: 'Keep the standard top prize and still get paid with one miss.',
    prizeTypes: ['flex'],
    minimumLegs: 3,
    maximumFee: 20_00,
    hoursLeft: 3 * 24,
  },
  {
    type: 'safetyNet',
    title: 'Safety Net',
    subTitle: 'One miss? Fee back',
    quick: 'One wrong pick gives your fee back',
    short: 'If exactly one pick misses, your entry fee comes back.',
    prizeTypes: ['default'],
    minimumLegs: 4,
    maximumFee: 20_00,
    hoursLeft: 6 * 24,
  },
  {
    type: 'wheelModifier',
    title: 'Golden Wheel',
    subTitle: 'No slice below 1x',
    quick: 'Lifts the lowest slices of the wheel',
    short: 'Spin a wheel whose lowest slices are worth twice as much.',
    prizeTypes: ['wheels'],
    minimumLegs: 2,
    maximumFee: 10_00,
    hoursLeft: 30,
  },
  {
    type: 'prizeOverride',
    title: 'Founders Night',
    subTitle: 'A prize of its own',
    quick: 'A special prize for a special night',
    short: 'Your next invitation-only contest pays a prize of its own.',
    prizeTypes: [],
    minimumLegs: 0,
    maximumFee: 0,
  },
  {
    type: 'genericToken',
    title: 'Merch Token',
    subTitle: 'One free cap',
    quick: 'Good for one cap from the fan shop',
    short: 'Trade it for a cap in the fan shop.',
    prizeTypes: [],
    minimumLegs: 0,
    maximumFee: 0,
  },
]);
