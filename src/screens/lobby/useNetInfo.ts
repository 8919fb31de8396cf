/*
 * Turns connection changes into one banner that appears after a delay and goes away on reconnect
 * or unmount. The effect keeps the last known state and the pending timer in local variables.
 */
import {useEffect} from 'react';

import {NagAlertTypes} from '@/constants/presentation';
import {showNagAlert, useNavigation} from '@/navigation';
import {onConnectionChange} from '@/platform/network';

const nagAlertId = '@nagAlerts/noConnection';

/** Delay in milliseconds. Devices often go offline briefly when they switch from Wi-Fi to mobile data. */
const bannerDelay = 1000;

const showOfflineBanner = () =>
  showNagAlert({
    nagAlertId,
    type: NagAlertTypes.WARNING,
    i18nKey: 'errorMessaging.localErrors.noConnection.title',
    autoDismiss: false,
    disableDismiss: true,
    disableModalDismiss: true,
    options: {overlay: {interceptTouchOutside: false, isPersistent: true}},
  });

/** Shows a banner while the device is offline. */
export function useNetInfo() {
  const {dismissOverlay} = useNavigation(nagAlertId);

  useEffect(() => {
    // Starts as true, so a first report of being online does nothing and a first report of being
    // offline starts the timer.
    let wasConnected = true;
    let bannerTimer: ReturnType<typeof setTimeout> | undefined;
    const hideBanner = () => {
      // Cancels a banner that is still pending. If the connection drops and returns after 400 ms,
      // the timer of 1000 ms never fires.
      clearTimeout(bannerTimer);
      void dismissOverlay();
    };
    const unsubscribe = onConnectionChange(isConnected => {
      const isUnknown = isConnected === null;
      if (isUnknown || isConnected === wasConnected) return;
      wasConnected = isConnected;
      if (isConnected) hideBanner();
      else bannerTimer = setTimeout(showOfflineBanner, bannerDelay);
    });
    return () => {
      unsubscribe();
      hideBanner();
    };
  }, [dismissOverlay]);
}
