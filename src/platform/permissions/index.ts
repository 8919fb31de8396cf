/**
 * - unavailable: the device has nothing to grant, or it is switched off for all apps
 * - denied: not granted yet, and asking shows the system's question
 * - limited: granted in part
 * - blocked: refused, and asking shows nothing
 */
export type PermissionStatus = 'unavailable' | 'denied' | 'limited' | 'granted' | 'blocked';

export function toPermissionStatus({
  granted,
  canAskAgain,
}: {
  granted: boolean;
  canAskAgain: boolean;
}): PermissionStatus {
  if (granted) return 'granted';
  return canAskAgain ? 'denied' : 'blocked';
}
