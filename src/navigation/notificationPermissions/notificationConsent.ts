import type {PermissionStatus} from '@/platform/permissions';

/** Whether the device lets the client show notifications. */
export const getConsentStatusFromAuthorizationStatus = (status: PermissionStatus) =>
  status === 'granted' || status === 'limited';

/** Players are asked again only where the device and what they told us say different things. */
export function getActionForNotificationStatus(status: PermissionStatus, consent?: boolean) {
  const isOpen = getConsentStatusFromAuthorizationStatus(status);
  const isUndecided = !isOpen && status !== 'blocked';
  return isUndecided || isOpen === Boolean(consent) ? 'dismiss' : 'request';
}
