import axios from 'axios';

import {getBuildEnvironment} from '@/constants/environments';

import type {Xpoint, XpointResult} from './index';

/** Token from the last check. The sandbox returns it again, unless the device has moved. */
let lastToken: string | undefined;

/** Simulates the vendor's SDK. The sandbox checks the location and returns a token that its backend accepts. */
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
