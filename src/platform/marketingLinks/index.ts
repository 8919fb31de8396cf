import {vendorService} from '../vendor';
import {sdk} from './sdk';

/** What a marketing link carries, as far as the client reads it. */
export type MarketingLinkParams = {
  '+clicked_branch_link'?: boolean;
  /** Where in the client the link leads, its parts divided by "/". */
  $deeplink_path?: string;
  '~feature'?: string;
  '~campaign'?: string;
  '~channel'?: string;
  referredBy?: string;
  emailAddress?: string;
  code?: string;
  contestId?: string;
  entryId?: string;
  user?: string;
  tabSwitchNumber?: string;
  currentTabIndex?: string;
};

/** Tells that the client was opened, by a link or otherwise. */
export type OpeningReport = {error?: unknown; params?: MarketingLinkParams};

export interface MarketingLinks {
  /** For so long after the opening, those who subscribe are still told of it. */
  setInitialSessionTimeToLive(milliseconds: number): void;
  subscribe(listener: (report: OpeningReport) => void): () => void;
  openURL(url: string): Promise<void>;
  /** Ties the links that are opened from now on to the player. */
  setIdentity(userId: string): void;
  /** Credits the link that brought a new player. */
  logCompleteRegistration(registration: {
    description: string;
    customData: Record<string, string>;
  }): Promise<void>;
  logout(): void;
}

export const marketingLinks = vendorService<MarketingLinks>('marketingLinks', sdk);
