import type {LocalNotifications} from './index';

/** Does nothing, because only Android needs the app to show notifications. */
export const sdk: LocalNotifications = {
  createChannel: async ({id}) => id,
  display: async () => {},
};
