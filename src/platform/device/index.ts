import * as Application from 'expo-application';
import * as Device from 'expo-device';
import {Platform} from 'react-native';
import {initialWindowMetrics} from 'react-native-safe-area-context';

import {callWithFallback} from '../callWithFallback';

/** The client and the device it runs on, as the backend and the testers are told. */
export type DeviceInfoRecord = {
  appName: string;
  appVersion: string;
  appBuildNumber: string;
  platform: 'ios' | 'android';
  platformVersion: string;
  deviceMfg: string | null;
  /** The advertising id is never read. */
  idfa: null;
  /** Unique for this installation. */
  idfv: string | null;
  deviceId: string | null;
  deviceModel: string | null;
  /** In milliseconds; iOS doesn't tell. */
  firstInstallTimestamp: number | null;
};

async function readWhatPlatformsTellApart() {
  if (Platform.OS === 'ios') {
    const idfv = await callWithFallback(() => Application.getIosIdForVendorAsync(), null);
    return {platform: 'ios', idfv, firstInstallTimestamp: null} as const;
  }
  const installed = await callWithFallback(() => Application.getInstallationTimeAsync(), null);
  return {
    platform: 'android',
    idfv: Application.getAndroidId(),
    firstInstallTimestamp: installed?.getTime() ?? null,
  } as const;
}

export const readDeviceInfo = async (): Promise<DeviceInfoRecord> => ({
  appName: Application.applicationName ?? '',
  appVersion: Application.nativeApplicationVersion ?? '',
  appBuildNumber: Application.nativeBuildVersion ?? '',
  platformVersion: Device.osVersion ?? '',
  deviceMfg: Device.manufacturer,
  idfa: null,
  deviceId: Device.modelId ?? Device.designName,
  deviceModel: Device.modelName,
  ...(await readWhatPlatformsTellApart()),
});

const isTabletOrTV = () => Platform.isTV || (Platform.OS === 'ios' && Platform.isPad);

export const isIPhone = () => Platform.OS === 'ios' && !isTabletOrTV();

/** A plain status bar is 20 to 24 points high; one beside a notch, a camera hole or an island is higher. */
const HIGHEST_PLAIN_STATUS_BAR = 30;

export const hasNotch = () =>
  !isTabletOrTV() && (initialWindowMetrics?.insets.top ?? 0) > HIGHEST_PLAIN_STATUS_BAR;
