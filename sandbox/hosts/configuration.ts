import type {Routes} from '../routing';

export const configuration: Routes = {
  'GET /api/v3/configuration/:tenant/:product': ({params, origin, environment}, world) =>
    world.configuration({origin, environment, productId: params.product}),

  'GET /api/v3/configuration/:id': ({params, origin, environment}, world) => ({
    ...world.configuration({origin, environment, productId: 'zarn_dfs'}),
    _id: params.id,
  }),
};
