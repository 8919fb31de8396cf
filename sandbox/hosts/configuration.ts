/*
 * Serves the configuration and lets operators change it in two steps. PUT appends a draft to a
 * list in the world and returns an id, and PATCH finds the draft by that id and can activate it.
 */
import type {ConfigUpdate} from '@/services/records';

import {ApiError} from '../apiError';
import {checkOperator, type Routes} from '../routing';

export const configuration: Routes = {
  'GET /api/v3/configuration/:tenant/:product': ({params, origin, environment}, world) =>
    world.getConfiguration({origin, environment, productId: params.product!}),

  'GET /api/v3/configuration/:id': ({params, origin, environment}, world) => ({
    ...world.getConfiguration({origin, environment, productId: 'zarn_dfs'}),
    _id: params.id,
  }),

  /** Saves a draft of the configuration. The app doesn't receive it until the draft is activated. */
  'PUT /api/v3/configuration/:tenant/:product': (request, {configurationDrafts}) => {
    checkOperator(request);
    const {config}: ConfigUpdate = request.body;
    configurationDrafts.push(config);
    // The id is the draft's position counted from 1: the first draft is draft1, which PATCH turns
    // back into index 0. Removing or reordering drafts would make issued ids point elsewhere.
    return {...config, _id: `draft${configurationDrafts.length}`};
  },

  'PATCH /api/v3/configuration/:tenant/:product/:id': (request, world) => {
    checkOperator(request);
    const draft = world.configurationDrafts[Number(request.params.id!.replace('draft', '')) - 1];
    if (!draft) throw new ApiError(404, 'core.404', 'No such version');
    // Without makeActive=true the request changes nothing and still succeeds.
    if (request.query.get('makeActive') === 'true') {
      Object.assign(world.heroImages, draft.heroes);
      world.changeConfiguration(draft);
      world.events.emit('contestUpdated', {});
    }
    return {};
  },
};
