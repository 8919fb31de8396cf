import type {I18NType} from '@/utils/texts';

import type {ContestEntry, EntriesResponse} from './entries';

/** A wheel entry of any player. */
export type RecentSpin = ContestEntry & {
  /** The won multiplier, with the colour of its highlighted part. */
  prize: {title: I18NType; color: string};
  entryAgeTitle: I18NType;
};

/** The wheel contest that the recent spins invite to. */
export type RecentSpinsContest = {contestId: string; title: string; maxMultiplier: number};

export type RecentWinsResponse = EntriesResponse;

export type RecentSpinsResponse = {entries: RecentSpin[]; contest?: RecentSpinsContest};

export type CommunityFeed = RecentWinsResponse | RecentSpinsResponse;
