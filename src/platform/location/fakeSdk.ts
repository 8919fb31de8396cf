import axios from 'axios';

import {getBuildEnvironment} from '@/constants/environments';

import type {Xpoint, XpointResult} from './index';

/** The token of the last check. Where the device hasn't moved it is given again, until a fresh one is asked for. */
let known: string | undefined;

/** Lets the sandbox say where the device is, whose backend takes its tokens. */
export const fakeSdk: Xpoint = {
  setSafetyNetKey: async () => {},
  prepare: async () => {},
  login: async () => {
    known = undefined;
  },
  liteCheck: async needsFreshLocation => {
    const {apiURL} = getBuildEnvironment();
    const {data} = await axios.post<XpointResult>(`${apiURL}/providers/location`, {
      known: needsFreshLocation ? undefined : known,
    });
    known = data.jwt;
    return data;
  },
};
