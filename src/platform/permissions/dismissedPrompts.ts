import {Platform, TurboModuleRegistry, type TurboModule} from 'react-native';

import {callWithFallback} from '../callWithFallback';
import {storageService} from '../storage';

type PermissionResponse = {granted: boolean; canAskAgain: boolean};

type PermissionMethods<Response extends PermissionResponse> = {
  check: () => Promise<Response>;
  request: () => Promise<Response>;
};

/** Time in milliseconds. If the response arrives faster, Android didn't show a dialog. */
const minDialogTime = 800;

const isBlocked = ({granted, canAskAgain}: PermissionResponse) => !granted && !canAskAgain;

/** React Native's native permission module. `PermissionsAndroid` doesn't expose this method. */
export type NativePermissions = TurboModule & {
  shouldShowRequestPermissionRationale(permission: string): Promise<boolean>;
};

/** Returns true only between the player's first and second denial. */
const wasDeniedOnce = (permission: string) =>
  callWithFallback(
    () =>
      TurboModuleRegistry.getEnforcing<NativePermissions>(
        'PermissionsAndroid',
      ).shouldShowRequestPermissionRationale(permission),
    false,
  );

/**
 * Lets the app request a permission again after the player has dismissed Android's dialog without answering.
 *
 * Android reports a dismissed dialog as a permanent denial, although a first denial is never permanent. If the player
 * hasn't denied the permission before, the returned methods set `canAskAgain` to true.
 */
export function detectDismissedPrompts<Response extends PermissionResponse>(
  name: string,
  {manifestName, check, request}: PermissionMethods<Response> & {manifestName: string},
): PermissionMethods<Response> {
  if (Platform.OS !== 'android') return {check, request};
  const key = `permission_${name}`;

  const checkPermission = async () => {
    const permission = await check();
    if (!isBlocked(permission)) return permission;
    const wasDismissed = (await storageService.getItem({key})) === 'closed';
    return wasDismissed ? {...permission, canAskAgain: true} : permission;
  };

  return {
    check: checkPermission,
    async request() {
      const hasDeniedBefore = (await wasDeniedOnce(manifestName)) || isBlocked(await checkPermission());
      const startTime = performance.now();
      const permission = await request();
      const wasDialogShown = performance.now() - startTime > minDialogTime;
      const wasDismissed = isBlocked(permission) && wasDialogShown && !hasDeniedBefore;
      if (!wasDismissed) {
        await storageService.removeItem({key});
        return permission;
      }
      await storageService.setItem({key, value: 'closed'});
      return {...permission, canAskAgain: true};
    },
  };
}
