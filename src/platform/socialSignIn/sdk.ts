/*
 * Provides sign-ins that reject every login, or the sandbox's simulated ones.
 */
import type {SignIns} from './index';

const rejectSignIn = async () => {
  throw new Error("This build doesn't support social sign-in");
};

const defaultSdk: SignIns = {
  apple: {logIn: rejectSignIn, getCredentialState: async () => 'notFound'},
  facebook: {
    initialize: () => {},
    logIn: rejectSignIn,
    getAccessToken: async () => null,
    logOut: async () => {},
  },
  google: {
    configure: () => {},
    checkPlayServices: async () => {},
    signIn: rejectSignIn,
    signOut: async () => {},
  },
};

/**
 * Environment variables are strings, so any value except an empty one selects the fake SDK. It
 * reuses `defaultSdk` for the Facebook and Google methods that it doesn't replace.
 */
export const sdk: SignIns = process.env.EXPO_PUBLIC_SANDBOX
  ? require('./fakeSdk').createFakeSdk(defaultSdk)
  : defaultSdk;
