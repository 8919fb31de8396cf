import {links} from '../links';
import type {StoreReview} from './index';

/** Browsers have no in-app review dialog, so `request` does nothing if `preferInApp` is true. */
export const sdk: StoreReview = {
  async request({preferInApp, fallbackURL}) {
    if (!preferInApp && fallbackURL) await links.open(fallbackURL);
  },
};
