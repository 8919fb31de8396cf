/*
 * Calls the sportsbook methods and compares the resulting requests with a table of verb, path,
 * query and body. A second table covers a service without its own host.
 */
import {SportsbookService, sportsbookService} from './SportsbookService';
import {testRequests} from '@/testing/requests';

const overrides = '/api/v1/sportsbook/market-refresh-overrides';

// An empty list of pairing IDs must leave no `pairingIds` in the query, and IDs keep the caller's
// order: ['b', 'a'] gives 'b,a'.
testRequests(
  {
    'getMarketRefreshOverrides without pairing IDs': [
      () => sportsbookService.getMarketRefreshOverrides({pairingIds: []}),
      `GET ${overrides}`,
      {query: {type: 'suppress'}},
    ],
    'getMarketRefreshOverrides with pairing IDs': [
      () =>
        sportsbookService.getMarketRefreshOverrides({
          pairingIds: ['b', 'a'],
          type: 'force',
          scope: 'pairing',
        }),
      `GET ${overrides}`,
      {query: {type: 'force', pairingIds: 'b,a', scope: 'pairing'}},
    ],
    createRefreshOverride: [
      () => sportsbookService.createRefreshOverride({league: 'mlb'}),
      `POST ${overrides}`,
      {body: {type: 'suppress', league: 'mlb'}},
    ],
    deleteRefreshOverride: [
      () => sportsbookService.deleteRefreshOverride({overrideId: 'o/1'}),
      `DELETE ${overrides}/o%2F1`,
    ],
    getRefreshTasksList: [
      () => sportsbookService.getRefreshTasksList(),
      'GET /api/v1/sportsbook/refresh/tasks',
    ],
  },
  {getHostedService: () => sportsbookService},
);

// Uses a new instance and passes no `getHostedService`, so the request is expected at the API
// host.
describe('without a sportsbook host', () => {
  testRequests({
    'getRefreshTasksList from the API host': [
      () => new SportsbookService().getRefreshTasksList(),
      'GET /api/v1/sportsbook/refresh/tasks',
    ],
  });
});
