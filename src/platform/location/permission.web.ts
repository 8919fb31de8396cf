/*
 * Translates the browser's geolocation permission into the app's statuses. `request` shows the
 * dialog if needed and then reads the state again.
 */
import type {PermissionStatus} from '../permissions';
import type {LocationPermission} from './index';

/**
 * `prompt` maps to `denied` because the player can still be asked, which is what `request` tests
 * for. After a refusal, the status is `blocked` and no dialog is requested.
 */
const statuses: Record<PermissionState, PermissionStatus> = {
  granted: 'granted',
  prompt: 'denied',
  denied: 'blocked',
};

async function check() {
  if (!('geolocation' in navigator)) return 'unavailable';
  const {state} = await navigator.permissions.query({name: 'geolocation'});
  return statuses[state];
}

/** Requests the location only to show the browser's permission dialog. */
const showPermissionDialog = () =>
  new Promise<void>(resolve => {
    // Both callbacks resolve, because the position doesn't matter and `request` learns the
    // player's answer from the second `check`.
    navigator.geolocation.getCurrentPosition(
      () => resolve(),
      () => resolve(),
    );
  });

export const sdk: LocationPermission = {
  check,
  async request() {
    if ((await check()) === 'denied') await showPermissionDialog();
    return check();
  },
};
