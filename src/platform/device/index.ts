import * as Application from 'expo-application';
import * as Device from 'expo-device';
import {Platform} from 'react-native';
import {initialWindowMetrics} from 'react-native-safe-area-context';

import {callWithFallback} from '../callWithFallback';

export type DeviceInfoRecord = {
  appName: string;
  appVersion: string;
  appBuildNumber: string;
  platform: 'ios' | 'android';
  platformVersion: string;
  deviceMfg: string | null;
  /** The advertising ID. Always null, because the app doesn't read it. */
  idfa: null;
  /** The vendor ID on iOS, the Android ID on Android, or a random ID in browsers. */
  idfv: string | null;
  deviceId: string | null;
  deviceModel: string | null;
  /** In milliseconds since 1970. Set only on Android. */
  firstInstallTimestamp: number | null;
};

async function getPlatformInfo() {
  if (Platform.OS === 'ios') {
    const idfv = await callWithFallback(() => Application.getIosIdForVendorAsync(), null);
    return {platform: 'ios', idfv, firstInstallTimestamp: null} as const;
  }
  const installationTime = await callWithFallback(() => Application.getInstallationTimeAsync(), null);
  return {
    platform: 'android',
    idfv: Application.getAndroidId(),
    firstInstallTimestamp: installationTime?.getTime() ?? null,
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
  ...(await getPlatformInfo()),
});

const isTabletOrTV = () => Platform.isTV || (Platform.OS === 'ios' && Platform.isPad);

export const isIPhone = () => Platform.OS === 'ios' && !isTabletOrTV();

/**
 * Height in points. Status bars are 20 to 24 points tall on devices without a notch, and taller on devices with one.
 */
const MAX_NORMAL_STATUS_BAR_HEIGHT = 30;

export const hasNotch = () =>
  !isTabletOrTV() && (initialWindowMetrics?.insets.top ?? 0) > MAX_NORMAL_STATUS_BAR_HEIGHT;
