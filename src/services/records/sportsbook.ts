import type {RefreshOverrideTypes} from '@/constants/services';
import type {Leagues} from '@/constants/sports';

import type {ListResponse, OpenEnum} from './common';

/** Stops or forces sportsbook updates, either for a league or for the questions with the same `pairingId`. */
export type MarketRefreshOverride = {
  _id: string;
  type: OpenEnum<RefreshOverrideTypes>;
  league?: OpenEnum<Leagues>;
  pairingId?: string;
};

export type MarketRefreshOverridesResponse = ListResponse<MarketRefreshOverride>;

export type SportsbookRefreshTask = {league?: OpenEnum<Leagues>};

export type SportsbookRefreshTasksResponse = {taskList: SportsbookRefreshTask[]};
