import {links} from '../links';
import type {StoreReview} from './index';

/** Browsers have no in-app review dialog. */
export const sdk: StoreReview = {
  async request({preferInApp, fallbackURL}) {
    if (!preferInApp && fallbackURL) await links.open(fallbackURL);
  },
};
