import type {LiveChat} from './index';

const none: LiveChat = {
  loginVisitor: async () => {},
  loginUser: async () => {},
  updateUser: async () => {},
  open: async () => {
    throw new Error('There is no live chat in this build');
  },
  logout: async () => {},
};

export const sdk: LiveChat = process.env.EXPO_PUBLIC_SANDBOX
  ? require('./fakeSdk').createFakeSdk(none)
  : none;
