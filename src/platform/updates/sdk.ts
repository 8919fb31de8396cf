/*
 * Makes `synchronize` resolve without downloading anything, whichever install mode is passed.
 */
import type {Updates} from './index';

export const sdk: Updates = {synchronize: async () => {}};
