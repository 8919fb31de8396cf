import type {PermissionStatus} from '../permissions';
import type {LocationPermission} from './index';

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

/** Browsers ask when a page wants to know the place; what they answer about it doesn't matter here. */
const requestGeolocation = () =>
  new Promise<void>(resolve => {
    navigator.geolocation.getCurrentPosition(
      () => resolve(),
      () => resolve(),
    );
  });

export const sdk: LocationPermission = {
  check,
  async request() {
    if ((await check()) === 'denied') await requestGeolocation();
    return check();
  },
};
