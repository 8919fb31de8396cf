/*
 * Implements push without a service: there is no token, and listeners are never called.
 */
import type {Push} from './index';

/**
 * Returns an unsubscribe function, so that callers can clean up as usual.
 */
const ignoreListener = () => () => {};

export const sdk: Push = {
  getToken: async () => null,
  onTokenRefresh: ignoreListener,
  onNotificationOpened: ignoreListener,
  getInitialNotification: async () => null,
  onMessage: ignoreListener,
  setBackgroundMessageHandler: () => {},
};
