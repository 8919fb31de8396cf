import {vendorService} from '../vendor';
import {sdk} from './sdk';

/** Parameters that the app reads from marketing links. */
export type MarketingLinkParams = {
  '+clicked_branch_link'?: boolean;
  /** Path of the screen to open, such as "deposits". */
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

/** Emitted whenever the app opens, even without a marketing link. */
export type AppOpenEvent = {error?: unknown; params?: MarketingLinkParams};

export interface MarketingLinks {
  /** Sets how long new listeners still receive the `AppOpenEvent` after the app has opened. */
  setInitialSessionTimeToLive(milliseconds: number): void;
  subscribe(listener: (event: AppOpenEvent) => void): () => void;
  openURL(url: string): Promise<void>;
  /** Attributes all links opened from now on to this player. */
  setIdentity(userId: string): void;
  /** Attributes a new player's registration to the link that led to it. */
  logCompleteRegistration(registration: {
    description: string;
    customData: Record<string, string>;
  }): Promise<void>;
  logout(): void;
}

export const marketingLinks = vendorService<MarketingLinks>('marketingLinks', sdk);
