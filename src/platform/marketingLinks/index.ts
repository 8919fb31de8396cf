import {vendorService} from '../vendor';
import {sdk} from './sdk';

/** The parameters of a marketing link that the app uses. */
export type MarketingLinkParams = {
  '+clicked_branch_link'?: boolean;
  /** The path of the screen to open, such as "deposits". */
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

/** Emitted whenever the app is opened, with or without a marketing link. */
export type AppOpenEvent = {error?: unknown; params?: MarketingLinkParams};

export interface MarketingLinks {
  /** Sets how long after the app was opened new listeners still receive the `AppOpenEvent`. */
  setInitialSessionTimeToLive(milliseconds: number): void;
  subscribe(listener: (event: AppOpenEvent) => void): () => void;
  openURL(url: string): Promise<void>;
  /** Attributes all links that are opened from now on to this player. */
  setIdentity(userId: string): void;
  /** Attributes a new player's registration to the link that led to it. */
  logCompleteRegistration(registration: {
    description: string;
    customData: Record<string, string>;
  }): Promise<void>;
  logout(): void;
}

export const marketingLinks = vendorService<MarketingLinks>('marketingLinks', sdk);
