import {vendorService} from '../vendor';
import {sdk} from './sdk';

export type ReviewRequest = {
  appleAppId: string;
  androidPackageName: string;
  /** The client's page on the web, for where the store can't be opened. */
  fallbackURL?: string;
  /** Over the client, in place of the store's page. When it fails, the store stays closed. */
  preferInApp: boolean;
};

export interface StoreReview {
  request(review: ReviewRequest): Promise<void>;
}

export const storeReview = vendorService<StoreReview>('storeReview', sdk);
