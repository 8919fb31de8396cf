import {vendorService} from '../vendor';
import {sdk} from './sdk';

export type ReviewRequest = {
  appleAppId: string;
  androidPackageName: string;
  /** Web page to open if the store can't be opened. */
  fallbackURL?: string;
  /** Shows a review dialog in the app instead of opening the store. */
  preferInApp: boolean;
};

export interface StoreReview {
  request(review: ReviewRequest): Promise<void>;
}

export const storeReview = vendorService<StoreReview>('storeReview', sdk);
