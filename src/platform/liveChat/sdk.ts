/*
 * Picks the chat for this build: the fake one in the sandbox, otherwise a default whose methods do
 * nothing, except that `open` rejects.
 */
import type {LiveChat} from './index';

const defaultSdk: LiveChat = {
  loginVisitor: async () => {},
  loginUser: async () => {},
  updateUser: async () => {},
  open: async () => {
    throw new Error('This build has no live chat');
  },
  logout: async () => {},
};

/**
 * The fake gets the defaults to spread, so methods it doesn't override still exist.
 */
export const sdk: LiveChat = process.env.EXPO_PUBLIC_SANDBOX
  ? require('./fakeSdk').createFakeSdk(defaultSdk)
  : defaultSdk;
