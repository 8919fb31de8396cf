import type {Updates} from './index';

export const sdk: Updates = {synchronise: async () => {}};
