import {links} from '../links';
import type {StoreReview} from './index';

/** Browsers rate nothing in place. */
export const sdk: StoreReview = {
  async request({preferInApp, fallbackURL}) {
    if (!preferInApp && fallbackURL) await links.open(fallbackURL);
  },
};
