import type {LocalNotifications} from './index';

/** Other systems show every message themselves. */
export const sdk: LocalNotifications = {
  createChannel: async ({id}) => id,
  display: async () => {},
};
