import Constants from 'expo-constants';
import * as Device from 'expo-device';

import {baseConfig} from '@/constants/edition';

import type {DeviceInfoRecord} from './index';

const STORAGE_KEY = 'deviceId';

/** A browser has no id of its own, so it is given one on its first visit. */
function identifyBrowser() {
  const fresh = Array.from(crypto.getRandomValues(new Uint8Array(16)), byte =>
    byte.toString(16).padStart(2, '0'),
  ).join('');
  try {
    const known = localStorage.getItem(STORAGE_KEY);
    if (known) return known;
    localStorage.setItem(STORAGE_KEY, fresh);
  } catch {
    // A browser that may store nothing is a new device on every visit.
  }
  return fresh;
}

const browserId = identifyBrowser();

export const readDeviceInfo = async (): Promise<DeviceInfoRecord> => ({
  appName: Constants.expoConfig?.name ?? '',
  appVersion: Constants.expoConfig?.version ?? '',
  appBuildNumber: String(baseConfig.clientVersion),
  // The backend knows these two only.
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
