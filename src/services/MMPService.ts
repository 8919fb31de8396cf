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

const secondsToWaitForTrackingAnswer = 30;
/** Screens wait for some of these reports, so a service that never answers must not hold them up. */
const answerLimit = 5000;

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

type Report = {
  appsFlyerEvent?: {name: string; values: Record<string, unknown>};
  adjustEvent: AdjustEvent;
};

const withoutMissing = (values: Record<string, string | null | undefined>) =>
  Object.fromEntries(
    Object.entries(values).filter((entry): entry is [string, string] => isDefined(entry[1])),
  );

/** Tells the partners that measure our adverts about installs, sign-ups, deposits and entries. */
export class MMPService {
  private tokens = Product.select({
    default: adjustTokens.default,
    sports_tessel: adjustTokens.sports_tessel,
  });
  private isAppsFlyerActive = false;
  private isAdjustActive = false;

  /** Must come before the start of AppsFlyer, which reports once. */
  onInstall(handler: (data: InstallData) => void) {
    this.setIsAdjustActive();
    return this.setIsAppsFlyerActive() ? appsFlyer.onInstallConversionData(handler) : undefined;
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
      await withTimeout(start, answerLimit);
    } catch {
      // The client works without it.
    }
  }

  initializeAdjust(handleLink: (url: string) => void) {
    const appToken = configService.getValue<string>('defaults.adjust.devKey');
    if (!this.setIsAdjustActive() || !appToken) return;
    const isProduction = isProductionBuild();
    adjust.start({
      appToken,
      environment: isProduction ? 'production' : 'sandbox',
      logLevel: isProduction ? 'error' : 'verbose',
      onDeferredLink: link => {
        handleLink(typeof link === 'string' ? link : link.deeplink);
        return false;
      },
    });
  }

  handleAppsFlyerDeepLink(handler: (result: DeepLinkResult) => void) {
    if (this.isAppsFlyerActive) appsFlyer.onDeepLink(handler);
  }

  handleAdjustDeepLink(url: string | null | undefined) {
    if (this.isAdjustActive && url) adjust.processDeepLink(url);
  }

  setUserId(userId: string) {
    if (this.isAppsFlyerActive) appsFlyer.setCustomerUserId(userId);
    if (this.isAdjustActive) adjust.addGlobalCallbackParameter('user_id', userId);
  }

  /** Both may keep the name from an earlier run, so they are told even before they are started. */
  clearUserId() {
    if (this.setIsAppsFlyerActive()) appsFlyer.setCustomerUserId('');
    if (this.setIsAdjustActive()) adjust.removeGlobalCallbackParameter('user_id');
  }

  logEntryEvent({entryFee, contestId, entryId, entryStatus, isFirstEntry}: EntryEvent) {
    const name = isFirstEntry ? 'first_entry' : 'entry_made';
    const price = centsToDollars(entryFee);
    const entry = withoutMissing({contest_id: contestId, entry_id: entryId, entry_status: entryStatus});
    return this.report({
      appsFlyerEvent: {name, values: {af_price: price, af_currency: Currency.usd, ...entry}},
      adjustEvent: {
        token: this.tokens[name],
        callbackParameters: {entry_price: String(price), currency: Currency.usd, ...entry},
      },
    });
  }

  logDeposit(dollars: number) {
    return this.reportDeposit(dollars, 'deposit', this.tokens.subsequent_deposit);
  }

  logFirstDeposit(dollars: number) {
    return this.reportDeposit(dollars, 'af_purchase', this.tokens.first_time_deposit);
  }

  logPushOptIn() {
    return this.report({adjustEvent: {token: this.tokens.push_opt_in}});
  }

  logSignUp({method, referredBy, channel, campaign}: SignUpEvent) {
    return this.report({
      appsFlyerEvent: {
        name: 'af_complete_registration',
        values: {af_registration_method: method, channel, campaign, referredBy},
      },
      adjustEvent: {
        token: this.tokens.sign_up_complete,
        callbackParameters: withoutMissing({registration_method: method, channel, referredBy, campaign}),
      },
    });
  }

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

  private reportDeposit(dollars: number, name: string, token: string) {
    return this.report({
      appsFlyerEvent: {name, values: {af_revenue: String(dollars), af_currency: Currency.usd}},
      adjustEvent: {token, revenue: {amount: dollars, currency: Currency.usd}},
    });
  }

  /** Ends when both know, or one has failed, and never fails itself. */
  private async report({appsFlyerEvent, adjustEvent}: Report) {
    try {
      if (this.isAppsFlyerActive && appsFlyerEvent) {
        await withTimeout(appsFlyer.logEvent(appsFlyerEvent.name, appsFlyerEvent.values), answerLimit);
      }
      if (this.isAdjustActive) adjust.trackEvent(adjustEvent);
    } catch {
      // Nothing that a player does depends on these reports.
    }
  }
}

export const mmpService = new MMPService();
