import {Platform, TurboModuleRegistry, type TurboModule} from 'react-native';

import {callWithFallback} from '../callWithFallback';
import {storageService} from '../storage';

type Answer = {granted: boolean; canAskAgain: boolean};

type Question<Permission extends Answer> = {
  check: () => Promise<Permission>;
  request: () => Promise<Permission>;
};

/** In milliseconds. Hardly anybody closes a question faster, and what is answered sooner was never shown. */
const readingTime = 800;

const isBlocked = ({granted, canAskAgain}: Answer) => !granted && !canAskAgain;

/** The part of React Native's permissions that its `PermissionsAndroid` keeps to itself. */
export type Permissions = TurboModule & {
  shouldShowRequestPermissionRationale(permission: string): Promise<boolean>;
};

/** True from the first refusal to the second. */
const wasRefusedOnce = (permission: string) =>
  callWithFallback(
    () =>
      TurboModuleRegistry.getEnforcing<Permissions>(
        'PermissionsAndroid',
      ).shouldShowRequestPermissionRationale(permission),
    false,
  );

/**
 * Android can't tell a question that was closed without an answer from one that was refused for good, and would show the
 * first again. Only who has refused once before can refuse for good.
 */
export function detectDismissedPrompts<Permission extends Answer>(
  name: string,
  {manifestName, check, request}: Question<Permission> & {manifestName: string},
): Question<Permission> {
  if (Platform.OS !== 'android') return {check, request};
  const key = `permission_${name}`;

  const checkKnowingly = async () => {
    const permission = await check();
    const wasClosed = isBlocked(permission) && (await storageService.getItem({key})) === 'closed';
    return wasClosed ? {...permission, canAskAgain: true} : permission;
  };
  return {
    check: checkKnowingly,
    async request() {
      const canBeFinal = (await wasRefusedOnce(manifestName)) || isBlocked(await checkKnowingly());
      const askedAt = performance.now();
      const permission = await request();
      const wasShown = performance.now() - askedAt > readingTime;
      const wasClosed = isBlocked(permission) && wasShown && !canBeFinal;
      if (!wasClosed) {
        await storageService.removeItem({key});
        return permission;
      }
      await storageService.setItem({key, value: 'closed'});
      return {...permission, canAskAgain: true};
    },
  };
}
