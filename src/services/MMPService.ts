/*
 * Puts two ad attribution SDKs behind one service and uses the configuration to decide which of
 * them receive calls. Two private flags hold that decision. They start as false and are refreshed
 * by `onInstall`, `initAppsFlyer`, `initializeAdjust` and `clearUserId`; the deep link handlers,
 * `setUserId` and the log methods only read them, so calls made before a refresh are dropped
 * silently. The log methods build the payloads and pass them to `trackEvent`.
 */
import type {AuthenticationMethods} from '@/constants/accounts';
import {Currency} from '@/constants/analytics';
import {Product} from '@/constants/edition';
import {isProductionBuild} from '@/constants/environments';
import {
  adjust,
  appsFlyer,
  type AdjustEvent,
  type DeepLinkResult,
  type InstallData,
} from '@/platform/attribution';
import type {DecimalInput} from '@/utils/decimals';
import {centsToDollars} from '@/utils/money';
import {isDefined} from '@/utils/nullish';
import {withTimeout} from '@/utils/timing';

import adjustTokens from './adjustTokens.json';
import {configService} from './ConfigService';
import {omitMissing} from './omitMissing';

/**
 * In seconds, unlike `appsFlyerTimeout`. `initAppsFlyer` itself waits for the SDK for only 5
 * seconds, so a slow answer to the tracking prompt doesn't hold up its caller.
 */
const secondsToWaitForTrackingAnswer = 30;

/** Timeout in milliseconds. Some screens wait until an event is sent, and AppsFlyer may never respond. */
const appsFlyerTimeout = 5000;

export type EntryEvent = {
  /** In cents. */
  entryFee: DecimalInput;
  contestId: string;
  entryId: string;
  entryStatus?: string;
  isFirstEntry?: boolean;
};

export type SignUpEvent = {
  method: AuthenticationMethods;
  referredBy?: string | null;
  channel?: string | null;
  campaign?: string | null;
};

/**
 * `adjustEvent` is required, but `appsFlyerEvent` is optional because push opt-ins are reported to
 * Adjust only.
 */
type AttributionEvent = {
  appsFlyerEvent?: {name: string; values: Record<string, unknown>};
  adjustEvent: AdjustEvent;
};

/** Reports installs, sign-ups, deposits, and entries to AppsFlyer and Adjust for ad attribution. */
export class MMPService {
  /**
   * Chosen once, when the service is constructed. The entry and deposit methods look tokens up by
   * name, so each product's set needs the same keys.
   */
  private tokens = Product.select({
    default: adjustTokens.default,
    sports_tessel: adjustTokens.sports_tessel,
  });
  private isAppsFlyerActive = false;
  private isAdjustActive = false;

  /** Must be called before `initAppsFlyer`, because AppsFlyer reports the install only once. */
  onInstall(handler: (data: InstallData) => void) {
    // Refreshes the Adjust flag too, although the handler is registered only with AppsFlyer.
    // Callers get undefined if AppsFlyer is inactive.
    this.setIsAdjustActive();
    if (!this.setIsAppsFlyerActive()) return undefined;
    return appsFlyer.onInstallConversionData(handler);
  }

  async initAppsFlyer() {
    if (!this.setIsAppsFlyerActive()) return;
    try {
      const start = appsFlyer.start({
        devKey: configService.getValue('defaults.appsFlyer.devKey', ''),
        appId: configService.getValue('defaults.appsFlyer.appId', ''),
        isDebug: !isProductionBuild(),
        secondsToWaitForTrackingAnswer,
      });
      // A failed start doesn't reset the flag, so later events are still passed to AppsFlyer.
      await withTimeout(start, appsFlyerTimeout);
    } catch {
      // The app works without AppsFlyer.
    }
  }

  initializeAdjust(handleLink: (url: string) => void) {
    const appToken = configService.getValue<string>('defaults.adjust.devKey');
    // The flag is refreshed first, so it's up to date even if a missing token ends the method
    // here.
    if (!this.setIsAdjustActive() || !appToken) return;
    const isProduction = isProductionBuild();
    adjust.start({
      appToken,
      environment: isProduction ? 'production' : 'sandbox',
      logLevel: isProduction ? 'error' : 'verbose',
      // The link arrives as a string or as an object with a `deeplink` field. Returning false
      // leaves the navigation to `handleLink`; otherwise Adjust would open the link as well.
      onDeferredLink: link => {
        handleLink(typeof link === 'string' ? link : link.deeplink);
        const shouldAdjustOpenLink = false;
        return shouldAdjustOpenLink;
      },
    });
  }

  /**
   * Doesn't refresh the flag, so call it after `onInstall` or `initAppsFlyer`. Before that, the
   * handler isn't registered.
   */
  handleAppsFlyerDeepLink(handler: (result: DeepLinkResult) => void) {
    if (this.isAppsFlyerActive) appsFlyer.onDeepLink(handler);
  }

  handleAdjustDeepLink(url: string | null | undefined) {
    if (this.isAdjustActive && url) adjust.processDeepLink(url);
  }

  /**
   * Reaches only the SDKs that are already marked active. Adjust adds the global parameter to the
   * events that follow.
   */
  setUserId(userId: string) {
    if (this.isAppsFlyerActive) appsFlyer.setCustomerUserId(userId);
    if (this.isAdjustActive) adjust.addGlobalCallbackParameter('user_id', userId);
  }

  /** Can be called before the SDKs start, to clear a user ID from an earlier launch. */
  clearUserId() {
    // Refreshes the flags instead of reading them, because both are still false right after launch
    // and nothing would be cleared.
    if (this.setIsAppsFlyerActive()) appsFlyer.setCustomerUserId('');
    if (this.setIsAdjustActive()) adjust.removeGlobalCallbackParameter('user_id');
  }

  /**
   * The event name is also the key of the Adjust token. A first entry of 1000 cents is sent as
   * 'first_entry' with a price of 10, which Adjust gets as the string '10'.
   */
  logEntryEvent({entryFee, contestId, entryId, entryStatus, isFirstEntry}: EntryEvent) {
    const name = isFirstEntry ? 'first_entry' : 'entry_made';
    const price = centsToDollars(entryFee);
    const entry = omitMissing({contest_id: contestId, entry_id: entryId, entry_status: entryStatus});
    return this.trackEvent({
      appsFlyerEvent: {name, values: {af_price: price, af_currency: Currency.usd, ...entry}},
      adjustEvent: {
        token: this.tokens[name],
        callbackParameters: {entry_price: String(price), currency: Currency.usd, ...entry},
      },
    });
  }

  /**
   * Takes dollars, unlike `logEntryEvent`, which takes cents: pass 12.5 for 1250 cents.
   */
  logDeposit(dollars: number) {
    return this.trackDeposit(dollars, 'deposit', this.tokens.subsequent_deposit);
  }

  /**
   * Replaces the `logDeposit` event and doesn't add to it, so callers should call one or the other
   * for a deposit.
   */
  logFirstDeposit(dollars: number) {
    return this.trackDeposit(dollars, 'af_purchase', this.tokens.first_time_deposit);
  }

  logPushOptIn() {
    return this.trackEvent({adjustEvent: {token: this.tokens.push_opt_in}});
  }

  logSignUp({method, referredBy, channel, campaign}: SignUpEvent) {
    return this.trackEvent({
      appsFlyerEvent: {
        name: 'af_complete_registration',
        values: {af_registration_method: method, channel, campaign, referredBy},
      },
      adjustEvent: {
        token: this.tokens.sign_up_complete,
        callbackParameters: omitMissing({registration_method: method, channel, referredBy, campaign}),
      },
    });
  }

  /**
   * Only the boolean true activates the SDK, not the string 'true', and both IDs must be
   * configured. The result is stored for later calls as well as returned.
   */
  setIsAppsFlyerActive() {
    this.isAppsFlyerActive =
      configService.getValue('defaults.appsFlyer.isActive') === true &&
      isDefined(configService.getValue('defaults.appsFlyer.devKey')) &&
      isDefined(configService.getValue('defaults.appsFlyer.appId'));
    return this.isAppsFlyerActive;
  }

  setIsAdjustActive() {
    this.isAdjustActive =
      configService.getValue('defaults.adjust.isActive') === true &&
      isDefined(configService.getValue('defaults.adjust.devKey'));
    return this.isAdjustActive;
  }

  private trackDeposit(dollars: number, appsFlyerEventName: string, adjustToken: string) {
    return this.trackEvent({
      appsFlyerEvent: {
        name: appsFlyerEventName,
        values: {af_revenue: String(dollars), af_currency: Currency.usd},
      },
      adjustEvent: {token: adjustToken, revenue: {amount: dollars, currency: Currency.usd}},
    });
  }

  /** Sends the event to AppsFlyer, and then to Adjust unless AppsFlyer fails. Never rejects. */
  private async trackEvent({appsFlyerEvent, adjustEvent}: AttributionEvent) {
    try {
      if (this.isAppsFlyerActive && appsFlyerEvent) {
        await withTimeout(appsFlyer.logEvent(appsFlyerEvent.name, appsFlyerEvent.values), appsFlyerTimeout);
      }
      if (this.isAdjustActive) adjust.trackEvent(adjustEvent);
    } catch {
      // Tracking errors must not affect players.
    }
  }
}

/**
 * Share this instance. The flags belong to it, and another one would start with both SDKs
 * inactive.
 */
export const mmpService = new MMPService();
