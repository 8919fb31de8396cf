import {vendorService} from '../vendor';
import {adjustSdk, appsFlyerSdk} from './sdk';

type Unsubscribe = () => void;

/** What AppsFlyer knows of the advert that led to this installation. */
export type InstallData = {
  is_first_launch?: boolean | string;
  af_status?: string;
  media_source?: string;
  campaign?: string;
};

export type DeepLinkResult = {
  status?: string;
  data?: {media_source?: string; af_channel?: string; campaign?: string};
};

export interface AppsFlyer {
  onInstallConversionData(listener: (data: InstallData) => void): Unsubscribe;
  onDeepLink(listener: (result: DeepLinkResult) => void): Unsubscribe;
  start(options: {
    devKey: string;
    appId: string;
    isDebug: boolean;
    /** How long install data wait for the player's answer to the tracking prompt, on iOS. */
    secondsToWaitForTrackingAnswer: number;
  }): Promise<void>;
  logEvent(name: string, values: Record<string, unknown>): Promise<void>;
  /** The empty text forgets the player. */
  setCustomerUserId(userId: string): void;
}

export type AdjustEvent = {
  token: string;
  /** Added in their order. */
  callbackParameters?: Record<string, string>;
  revenue?: {amount: number; currency: string};
};

export interface Adjust {
  start(options: {
    appToken: string;
    environment: 'production' | 'sandbox';
    logLevel: 'error' | 'verbose';
    /** Answers whether Adjust is to open the link itself. */
    onDeferredLink: (link: string | {deeplink: string}) => boolean;
  }): void;
  trackEvent(event: AdjustEvent): void;
  /** A link that opened the client, to find the advert behind it. */
  processDeepLink(url: string): void;
  addGlobalCallbackParameter(name: string, value: string): void;
  removeGlobalCallbackParameter(name: string): void;
}

export const appsFlyer = vendorService<AppsFlyer>('appsFlyer', appsFlyerSdk);
export const adjust = vendorService<Adjust>('adjust', adjustSdk);
