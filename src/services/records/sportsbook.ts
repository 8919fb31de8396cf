import type {RefreshOverrideTypes} from '@/constants/services';
import type {Leagues} from '@/constants/sports';

import type {ListResponse, OpenEnum} from './common';

/** An override that stops or forces sportsbook updates for a league, or for questions with the same `pairingId`. */
export type MarketRefreshOverride = {
  _id: string;
  type: OpenEnum<RefreshOverrideTypes>;
  league?: OpenEnum<Leagues>;
  pairingId?: string;
};

export type MarketRefreshOverridesResponse = ListResponse<MarketRefreshOverride>;

export type SportsbookRefreshTask = {league?: OpenEnum<Leagues>};

export type SportsbookRefreshTasksResponse = {taskList: SportsbookRefreshTask[]};
