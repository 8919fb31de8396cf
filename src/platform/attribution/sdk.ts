import type {Adjust, AppsFlyer} from './index';

const noSubscription = () => () => {};

export const appsFlyerSdk: AppsFlyer = {
  onInstallConversionData: noSubscription,
  onDeepLink: noSubscription,
  start: async () => {},
  logEvent: async () => {},
  setCustomerUserId: () => {},
};

export const adjustSdk: Adjust = {
  start: () => {},
  trackEvent: () => {},
  processDeepLink: () => {},
  addGlobalCallbackParameter: () => {},
  removeGlobalCallbackParameter: () => {},
};
