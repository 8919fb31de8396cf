import type {LocalNotifications} from './index';

/** iOS and browsers show all push messages without the app. */
export const sdk: LocalNotifications = {
  createChannel: async ({id}) => id,
  display: async () => {},
};
