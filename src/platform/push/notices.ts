import type {Notices} from './index';

/** Other systems show every message themselves. */
export const sdk: Notices = {
  createChannel: async ({id}) => id,
  display: async () => {},
};
