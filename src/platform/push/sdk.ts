import type {Push} from './index';

const noSubscription = () => () => {};

export const sdk: Push = {
  getToken: async () => null,
  onTokenRefresh: noSubscription,
  onNotificationOpened: noSubscription,
  getInitialNotification: async () => null,
  onMessage: noSubscription,
  setBackgroundMessageHandler: () => {},
};
