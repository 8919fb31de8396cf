/*
 * Satisfies both attribution interfaces without sending anything or ever calling a listener.
 */
import type {Adjust, AppsFlyer} from './index';

/**
 * The outer function drops the listener. The inner one is the unsubscribe function, so callers can
 * clean up as usual.
 */
const ignoreListener = () => () => {};

export const appsFlyerSdk: AppsFlyer = {
  onInstallConversionData: ignoreListener,
  onDeepLink: ignoreListener,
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
