import type {RefreshOverrideTypes} from '@/constants/services';
import type {Leagues} from '@/constants/sports';

import type {ListReply, Open} from './common';

/** Stops or forces the refresh of the markets of a league, or of one pairing of questions. */
export type MarketRefreshOverride = {
  _id: string;
  type: Open<RefreshOverrideTypes>;
  league?: Open<Leagues>;
  pairingId?: string;
};

export type MarketRefreshOverridesReply = ListReply<MarketRefreshOverride>;

export type SportsbookRefreshTask = {league?: Open<Leagues>};

export type SportsbookRefreshTasksReply = {taskList: SportsbookRefreshTask[]};
