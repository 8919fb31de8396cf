import type {LiveChat} from './index';

export const sdk: LiveChat = {
  loginVisitor: async () => {},
  loginUser: async () => {},
  updateUser: async () => {},
  open: async () => {
    throw new Error('There is no live chat in this build');
  },
  logout: async () => {},
};
