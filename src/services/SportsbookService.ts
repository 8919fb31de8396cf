/*
 * Lists, creates and deletes market refresh overrides and lists refresh tasks, with one request
 * per method. Listing and creating share a URL and differ only in the HTTP verb, while deleting
 * appends the override's ID. Both default to the type that is sent as 'suppress'.
 */
import {RefreshOverrideTypes, type RefreshOverrideScopes} from '@/constants/services';
import type {Leagues} from '@/constants/sports';

import {HostedService} from './HostedService';
import {networkingService} from './networking';
import {path} from './path';
import type {MarketRefreshOverridesResponse, OpenEnum, SportsbookRefreshTasksResponse} from './records';

/** API for the sportsbook admin screens. Uses the main API host if no sportsbook host is configured. */
export class SportsbookService extends HostedService {
  static endpoints = {
    marketRefreshOverrides: '/api/v1/sportsbook/market-refresh-overrides',
    deleteOverride: (overrideId: string) => path`/api/v1/sportsbook/market-refresh-overrides/${overrideId}`,
    refreshTaskList: '/api/v1/sportsbook/refresh/tasks',
  };

  /**
   * Works without an argument, in which case only `type` is sent. IDs are joined with commas, so
   * ['b', 'a'] becomes 'b,a'; an empty list joins to '', which is turned into undefined to keep a
   * blank filter out of the query.
   */
  getMarketRefreshOverrides({
    pairingIds = [],
    type = RefreshOverrideTypes.SUPRESS,
    scope,
  }: {
    pairingIds?: string[];
    type?: RefreshOverrideTypes;
    scope?: RefreshOverrideScopes;
  } = {}) {
    return networkingService.get<MarketRefreshOverridesResponse>({
      url: this.baseURL + SportsbookService.endpoints.marketRefreshOverrides,
      params: {type, pairingIds: pairingIds.join() || undefined, scope},
    });
  }

  createRefreshOverride({
    pairingId,
    league,
    type = RefreshOverrideTypes.SUPRESS,
  }: {
    pairingId?: string;
    league?: OpenEnum<Leagues>;
    type?: RefreshOverrideTypes;
  }) {
    // Criteria left undefined drop out of the JSON body: {league: 'mlb'} sends just the type and
    // the league.
    return networkingService.post({
      url: this.baseURL + SportsbookService.endpoints.marketRefreshOverrides,
      data: {type, pairingId, league},
    });
  }

  deleteRefreshOverride({overrideId}: {overrideId: string}) {
    return networkingService.delete({
      url: this.baseURL + SportsbookService.endpoints.deleteOverride(overrideId),
    });
  }

  getRefreshTasksList() {
    return networkingService.get<SportsbookRefreshTasksResponse>({
      url: this.baseURL + SportsbookService.endpoints.refreshTaskList,
    });
  }
}

export const sportsbookService = new SportsbookService();
