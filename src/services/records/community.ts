import type {I18NType} from '@/utils/texts';

import type {ContestEntry, EntriesResponse} from './entries';

/** A recent wheel game entry by any player. */
export type RecentSpin = ContestEntry & {
  /** The multiplier that the player won. `color` applies to the highlighted part of `title`. */
  prize: {title: I18NType; color: string};
  entryAgeTitle: I18NType;
};

/** The contest that opens from the button below the recent spins. */
export type RecentSpinsContest = {contestId: string; title: string; maxMultiplier: number};

export type RecentWinsResponse = EntriesResponse;

export type RecentSpinsResponse = {entries: RecentSpin[]; contest?: RecentSpinsContest};

export type CommunityFeed = RecentWinsResponse | RecentSpinsResponse;
