import {NAVIGATION_SCREENS} from '@/constants/screens';
import {openModalV2} from '@/navigation';
import {locationPermission} from '@/platform/location';
import type {PermissionStatus} from '@/platform/permissions';
import {recordFailure} from '@/utils';

const {LOCATION_ACCESS_DENIED, LOCATION_NEEDED} = NAVIGATION_SCREENS.LOCATION;

/** Asks in our own words first, since the system asks only once. */
const askPlayer = () =>
  new Promise<PermissionStatus>(resolve => openModalV2({screen: LOCATION_NEEDED, inputs: {resolve}}));

async function requestPermission(): Promise<PermissionStatus> {
  try {
    return await locationPermission.request();
  } catch (cause) {
    recordFailure(cause);
    return 'denied';
  }
}

/** The state of the permission, once the player has had the chance to grant it; false when nobody can tell. */
async function checkAndRequestPermission({
  showDeniedModal,
  silentCheck = false,
}: {
  showDeniedModal: boolean;
  silentCheck?: boolean;
}): Promise<PermissionStatus | false> {
  try {
    const status = await locationPermission.check();
    if (status === 'granted' || silentCheck) return status;
    const answer = status === 'denied' ? await askPlayer() : status;
    const isNews = status !== 'denied' || answer === 'limited';
    if (showDeniedModal && isNews) openModalV2({screen: LOCATION_ACCESS_DENIED, inputs: {status: answer}});
    return answer;
  } catch (cause) {
    recordFailure(cause);
    return false;
  }
}

const operations = {checkAndRequestPermission, requestPermission};

export const useRequestLocationPermission = () => operations;
