/*
 * Compares the installed app version with the minimum in the remote configuration. An outdated app
 * is sent to the update screen, and otherwise control passes to the caller's callback.
 */
import {Platform} from 'react-native';

import {goToForceAppUpdate} from '@/navigation';
import type {RemoteConfig} from '@/services/records';
import {getDeviceInfo, isVersionLower} from '@/utils';

type MinimumVersions = NonNullable<NonNullable<RemoteConfig['defaults']>['minimumVersions']>;

function getRequiredVersion({platformSpecific, app}: MinimumVersions = {}) {
  // The platform's own minimum wins over the general one. With 5 for `app` and 6 for `ios`, iOS
  // requires 6 and Android 5.
  const platformVersion = platformSpecific?.[Platform.OS as 'android' | 'ios'];
  return platformVersion ?? app ?? 1;
}

export function useCheckAppVersion() {
  /** Calls `onSuccess`, or shows the update screen if this version of the app is no longer supported. */
  const checkAppVersion = async ({config, onSuccess}: {config: RemoteConfig; onSuccess?: () => void}) => {
    const {appVersion} = await getDeviceInfo();
    const isOutdated = isVersionLower(appVersion, getRequiredVersion(config.defaults?.minimumVersions));
    if (isOutdated) goToForceAppUpdate();
    else onSuccess?.();
  };

  return {checkAppVersion};
}
