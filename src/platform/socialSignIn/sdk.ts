import type {SignIns} from './index';

const notInThisBuild = async () => {
  throw new Error('There is no such sign-in in this build');
};

const none: SignIns = {
  apple: {logIn: notInThisBuild, getCredentialState: async () => 'notFound'},
  facebook: {
    initialize: () => {},
    logIn: notInThisBuild,
    getAccessToken: async () => null,
    logOut: async () => {},
  },
  google: {
    configure: () => {},
    checkPlayServices: async () => {},
    signIn: notInThisBuild,
    signOut: async () => {},
  },
};

export const sdk: SignIns = process.env.EXPO_PUBLIC_SANDBOX ? require('./fakeSdk').createFakeSdk(none) : none;
