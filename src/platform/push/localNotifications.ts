import type {LocalNotifications} from './index';

/** Does nothing, because the app creates local notifications only on Android. */
export const sdk: LocalNotifications = {
  createChannel: async ({id}) => id,
  display: async () => {},
};
