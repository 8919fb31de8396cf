import {NAVIGATION_SCREENS} from '@/constants/screens';
import {openModalV2} from '@/navigation';
import {locationPermission} from '@/platform/location';
import type {PermissionStatus} from '@/platform/permissions';
import {reportError} from '@/utils';

const {LOCATION_ACCESS_DENIED, LOCATION_NEEDED} = NAVIGATION_SCREENS.LOCATION;

/** Explains why the app needs the location before the OS asks for permission, because the OS may only ask once. */
const promptForPermission = () =>
  new Promise<PermissionStatus>(resolve => openModalV2({screen: LOCATION_NEEDED, inputs: {resolve}}));

async function requestPermission(): Promise<PermissionStatus> {
  try {
    return await locationPermission.request();
  } catch (cause) {
    reportError(cause);
    return 'denied';
  }
}

type Options = {
  /** Opens a modal that links to the device settings if the permission can only be granted there. */
  showDeniedModal: boolean;
  /** Returns the current status without opening a modal. */
  silentCheck?: boolean;
};

/** Asks for the location permission if possible. Returns its new status, or false if the check fails. */
async function checkAndRequestPermission({
  showDeniedModal,
  silentCheck = false,
}: Options): Promise<PermissionStatus | false> {
  const openDeniedModal = (status: PermissionStatus) => {
    if (showDeniedModal) openModalV2({screen: LOCATION_ACCESS_DENIED, inputs: {status}});
  };
  try {
    const status = await locationPermission.check();
    if (status === 'granted' || silentCheck) return status;
    if (status !== 'denied') {
      openDeniedModal(status);
      return status;
    }
    const newStatus = await promptForPermission();
    // Don't open another modal if the player has just denied the permission.
    if (newStatus === 'limited') openDeniedModal(newStatus);
    return newStatus;
  } catch (cause) {
    reportError(cause);
    return false;
  }
}

const operations = {checkAndRequestPermission, requestPermission};

export const useRequestLocationPermission = () => operations;
