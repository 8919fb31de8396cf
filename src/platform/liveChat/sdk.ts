import type {LiveChat} from './index';

export const sdk: LiveChat = {logout: async () => {}};
