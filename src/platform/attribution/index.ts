import {vendorService} from '../vendor';
import {adjustSdk, appsFlyerSdk} from './sdk';

type Unsubscribe = () => void;

/** Describes the ad that led to this installation. */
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
    /** How long AppsFlyer waits for an answer to the tracking prompt before it sends install data. iOS only. */
    secondsToWaitForTrackingAnswer: number;
  }): Promise<void>;
  logEvent(name: string, values: Record<string, unknown>): Promise<void>;
  /** An empty string clears the ID. */
  setCustomerUserId(userId: string): void;
}

export type AdjustEvent = {
  token: string;
  callbackParameters?: Record<string, string>;
  revenue?: {amount: number; currency: string};
};

export interface Adjust {
  start(options: {
    appToken: string;
    environment: 'production' | 'sandbox';
    logLevel: 'error' | 'verbose';
    /** Receives the link that the player tapped before installing the app. Return true to let Adjust open it. */
    onDeferredLink: (link: string | {deeplink: string}) => boolean;
  }): void;
  trackEvent(event: AdjustEvent): void;
  /** Reports a link that opened the app so that Adjust can attribute the visit to an ad. */
  processDeepLink(url: string): void;
  addGlobalCallbackParameter(name: string, value: string): void;
  removeGlobalCallbackParameter(name: string): void;
}

export const appsFlyer = vendorService<AppsFlyer>('appsFlyer', appsFlyerSdk);
export const adjust = vendorService<Adjust>('adjust', adjustSdk);
