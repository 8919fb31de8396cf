import Constants from 'expo-constants';
import * as Device from 'expo-device';

import {baseConfig} from '@/constants/edition';

import type {DeviceInfoRecord} from './index';

const STORAGE_KEY = 'deviceId';

/** Browsers have no device ID, so we create one on the first visit. */
function getOrCreateBrowserId() {
  const newId = Array.from(crypto.getRandomValues(new Uint8Array(16)), byte =>
    byte.toString(16).padStart(2, '0'),
  ).join('');
  try {
    const savedId = localStorage.getItem(STORAGE_KEY);
    if (savedId) return savedId;
    localStorage.setItem(STORAGE_KEY, newId);
  } catch {
    // If storage is unavailable, the browser gets a new ID on each visit.
  }
  return newId;
}

const browserId = getOrCreateBrowserId();

export const readDeviceInfo = async (): Promise<DeviceInfoRecord> => ({
  appName: Constants.expoConfig?.name ?? '',
  appVersion: Constants.expoConfig?.version ?? '',
  appBuildNumber: String(baseConfig.clientVersion),
  // The backend accepts only `ios` and `android`.
  platform: Device.osName === 'iOS' ? 'ios' : 'android',
  platformVersion: Device.osVersion ?? '',
  deviceMfg: Device.manufacturer,
  idfa: null,
  idfv: browserId,
  deviceId: null,
  deviceModel: Device.modelName,
  firstInstallTimestamp: null,
});

export const isIPhone = () => false;
export const hasNotch = () => false;
