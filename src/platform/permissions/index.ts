/**
 * - unavailable: the device lacks the feature, or it is turned off for all apps
 * - denied: not granted yet; a request shows the permission dialog
 * - limited: partly granted, such as only an approximate location
 * - granted: fully granted
 * - blocked: denied permanently; a request shows no dialog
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
