import type {Xpoint} from './index';

const rejectCheck = async () => {
  throw new Error('This build has no location check');
};

/** Without the vendor's SDK, all location checks fail, so no one can play for money. */
const defaultSdk: Xpoint = {
  setSafetyNetKey: rejectCheck,
  prepare: rejectCheck,
  login: rejectCheck,
  liteCheck: rejectCheck,
};

export const sdk: Xpoint = process.env.EXPO_PUBLIC_SANDBOX ? require('./fakeSdk').fakeSdk : defaultSdk;
