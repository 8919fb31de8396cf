import type {PermissionStatus} from '@/platform/permissions';
import {getSignedInUserId, selectPausedPushConsents, store} from '@/store';
import {setPushConsentPaused} from '@/store/settings';

import {getConsentStatusFromAuthorizationStatus, isPromptUnsupported} from './notificationConsent';

/** Paused consent is off on the server, but turns on as soon as the device allows notifications. */
const isConsentPaused = () => selectPausedPushConsents(store.getState()).includes(getSignedInUserId() ?? '');

function setConsentPaused(isPaused: boolean) {
  const userId = getSignedInUserId();
  if (userId) store.dispatch(setPushConsentPaused({userId, isPaused}));
}
export const pauseConsentUntilAllowed = () => setConsentPaused(true);
export const endConsentPause = () => setConsentPaused(false);

export const canResumeConsent = (status: PermissionStatus) =>
  isConsentPaused() && getConsentStatusFromAuthorizationStatus(status);

/**
 * Returns the consent that matches the device's permission, or undefined if nothing has to be saved. On devices without
 * a permission prompt, returns true even if the server already has this consent.
 */
export function getConsentToSave(status: PermissionStatus, savedConsent?: boolean) {
  if (status === 'unavailable') return undefined;
  const isAllowedByDefault = isPromptUnsupported();
  if (isAllowedByDefault) return true;

  const isAllowed = getConsentStatusFromAuthorizationStatus(status);
  // If the response was lost when consent was paused, `savedConsent` is still true, although it's off on the server.
  const isOutdated = savedConsent === true && isConsentPaused();
  const isAlreadySaved = savedConsent === isAllowed && !isOutdated;
  return isAlreadySaved ? undefined : isAllowed;
}
