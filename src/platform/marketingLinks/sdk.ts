/*
 * Implements `MarketingLinks` without side effects: subscribing returns an unsubscriber that does
 * nothing.
 */
import type {MarketingLinks} from './index';

export const sdk: MarketingLinks = {
  setInitialSessionTimeToLive: () => {},
  subscribe: () => () => {},
  openURL: async () => {},
  setIdentity: () => {},
  logCompleteRegistration: async () => {},
  logout: () => {},
};
