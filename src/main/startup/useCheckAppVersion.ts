import {Platform} from 'react-native';

import {goToForceAppUpdate} from '@/navigation';
import type {RemoteConfig} from '@/services/records';
import {getDeviceInfo, isVersionLower} from '@/utils';

type MinimumVersions = NonNullable<NonNullable<RemoteConfig['defaults']>['minimumVersions']>;

function requiredVersion({platformSpecific, app}: MinimumVersions = {}) {
  const ofPlatform = platformSpecific?.[Platform.OS as 'android' | 'ios'];
  return ofPlatform ?? app ?? 1;
}

/** Sends players of an outdated client to the store. */
export function useCheckAppVersion() {
  const checkAppVersion = async ({config, onSuccess}: {config: RemoteConfig; onSuccess?: () => void}) => {
    const {appVersion} = await getDeviceInfo();
    if (isVersionLower(appVersion, requiredVersion(config.defaults?.minimumVersions))) goToForceAppUpdate();
    else onSuccess?.();
  };

  return {checkAppVersion};
}
