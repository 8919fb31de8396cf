/*
 * Asks for a review in the app, or opens the store's page and falls back to a web page.
 */
import {Platform} from 'react-native';

import {links} from '../links';
import type {ReviewRequest, StoreReview} from './index';

const getStoreUrl = ({appleAppId, androidPackageName}: ReviewRequest) =>
  Platform.OS === 'ios'
    ? `itms-apps://apps.apple.com/app/id${appleAppId}?action=write-review`
    : `market://details?id=${androidPackageName}`;

export const sdk: StoreReview = {
  async request(review) {
    // This path returns early, so its errors reach the caller without trying `fallbackURL`.
    if (review.preferInApp) {
      const {requestReview} = await import('expo-store-review');
      return requestReview();
    }
    try {
      await links.open(getStoreUrl(review));
    } catch (error) {
      // Without a fallback, the caller gets the error from opening the store.
      if (!review.fallbackURL) throw error;
      await links.open(review.fallbackURL);
    }
  },
};
