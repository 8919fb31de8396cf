import {vendorService} from '../vendor';
import {sdk} from './sdk';

export type ReviewRequest = {
  appleAppId: string;
  androidPackageName: string;
  /** A web page that opens if the store can't be opened. */
  fallbackURL?: string;
  /** Shows a review dialog inside the app instead of opening the store. If the dialog fails, the store isn't opened. */
  preferInApp: boolean;
};

export interface StoreReview {
  request(review: ReviewRequest): Promise<void>;
}

export const storeReview = vendorService<StoreReview>('storeReview', sdk);
