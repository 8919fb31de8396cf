import axios from 'axios';

import {getBuildEnvironment} from '@/constants/environments';

import type {Xpoint, XpointResult} from './index';

/** Lets the sandbox say where the device is, whose backend takes its tokens. */
export const standIn: Xpoint = {
  setSafetyNetKey: async () => {},
  prepare: async () => {},
  login: async () => {},
  liteCheck: async () => {
    const {apiURL} = getBuildEnvironment();
    const {data} = await axios.post<XpointResult>(`${apiURL}/providers/location`);
    return data;
  },
};
