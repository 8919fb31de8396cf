import axios from 'axios';

import {getBuildEnvironment} from '@/constants/environments';

import type {Xpoint, XpointResult} from './index';

/** The sandbox returns the same token again, unless the device has moved or the app needs a fresh location. */
let lastToken: string | undefined;

/** Gets the device's location from the sandbox, whose backend accepts these tokens. */
export const fakeSdk: Xpoint = {
  setSafetyNetKey: async () => {},
  prepare: async () => {},
  login: async () => {
    lastToken = undefined;
  },
  liteCheck: async needsFreshLocation => {
    const {apiURL} = getBuildEnvironment();
    const {data} = await axios.post<XpointResult>(`${apiURL}/providers/location`, {
      known: needsFreshLocation ? undefined : lastToken,
    });
    lastToken = data.jwt;
    return data;
  },
};
