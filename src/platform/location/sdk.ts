import type {Xpoint} from './index';

const notInThisBuild = async () => {
  throw new Error('There is no location check in this build');
};

/** Without the vendor's SDK nobody's place is known, so nobody passes. */
const none: Xpoint = {
  setSafetyNetKey: notInThisBuild,
  prepare: notInThisBuild,
  login: notInThisBuild,
  liteCheck: notInThisBuild,
};

export const sdk: Xpoint = process.env.EXPO_PUBLIC_SANDBOX ? require('./fakeSdk').fakeSdk : none;
