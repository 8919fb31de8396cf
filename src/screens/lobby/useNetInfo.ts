import {useEffect} from 'react';

import {NagAlertTypes} from '@/constants/presentation';
import {showNagAlert, useNavigation} from '@/navigation';
import {onConnectionChange} from '@/platform/network';

const nagAlertId = '@nagAlerts/noConnection';

/** In milliseconds. From one network to the next, as on the way out of the house, phones are offline for a moment. */
const NOTICED = 1000;

const tell = () =>
  showNagAlert({
    nagAlertId,
    type: NagAlertTypes.WARNING,
    i18nKey: 'errorMessaging.localErrors.noConnection.title',
    autoDismiss: false,
    disableDismiss: true,
    disableModalDismiss: true,
    options: {overlay: {interceptTouchOutside: false, isPersistent: true}},
  });

/** Says that the device is offline, for as long as it is. */
export function useNetInfo() {
  const {dismissOverlay} = useNavigation(nagAlertId);

  useEffect(() => {
    let isOffline = false;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const end = () => {
      clearTimeout(timer);
      void dismissOverlay();
    };
    const stop = onConnectionChange(connected => {
      // A device that can't tell for a moment says nothing new.
      if (connected === null || connected !== isOffline) return;
      isOffline = !connected;
      if (isOffline) timer = setTimeout(tell, NOTICED);
      else end();
    });
    return () => {
      stop();
      end();
    };
  }, [dismissOverlay]);
}
