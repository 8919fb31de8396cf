/*
 * Lets operators list the leagues to refresh and manage the overrides for leagues and pairings.
 * Each route calls `checkOperator` before it reads or changes anything. The overrides are one
 * shared array that is changed in place, so the next listing reflects each addition and removal.
 */
import {randomUUID} from 'node:crypto';

import {contestSeeds} from '../data/contests';
import {ApiError} from '../apiError';
import {checkOperator, getIdsParameter, type Routes} from '../routing';

export const sportsbook: Routes = {
  'GET /api/v1/sportsbook/refresh/tasks': request => {
    checkOperator(request);
    return {taskList: contestSeeds.pickEm.leagues.map(league => ({league}))};
  },

  'GET /api/v1/sportsbook/market-refresh-overrides': (request, {overrides}) => {
    checkOperator(request);
    const {query} = request;
    const scope = query.get('scope');
    const pairings = getIdsParameter(query, 'pairingIds');
    // An override must pass all three filters. A missing scope or ID list lets everything through,
    // but a missing type means "suppress".
    return overrides
      .filter(({type}) => type === (query.get('type') ?? 'suppress'))
      .filter(({league, pairingId}) => !scope || Boolean(scope === 'league' ? league : pairingId))
      .filter(({pairingId = ''}) => !pairings.length || pairings.includes(pairingId));
  },

  'POST /api/v1/sportsbook/market-refresh-overrides': (request, {overrides}) => {
    checkOperator(request);
    const {type = 'suppress', league, pairingId} = request.body;
    if (!league && !pairingId) throw new ApiError(400, 'core.6', 'A league or a pairing');
    const _id = randomUUID();
    // Stores one target only: if the request has both, the league wins and the pairing is dropped.
    overrides.push({_id, type, ...(league ? {league} : {pairingId})});
    return {_id};
  },

  'DELETE /api/v1/sportsbook/market-refresh-overrides/:id': (request, {overrides}) => {
    checkOperator(request);
    const index = overrides.findIndex(({_id}) => _id === request.params.id);
    if (index < 0) throw new ApiError(404, 'core.6', 'No such override');
    overrides.splice(index, 1);
    return {};
  },
};
