import {useEffect} from 'react';

import {NagAlertTypes} from '@/constants/presentation';
import {showNagAlert, useNavigation} from '@/navigation';
import {onConnectionChange} from '@/platform/network';

const nagAlertId = '@nagAlerts/noConnection';

/** Says that the device is offline, for as long as it is. */
export function useNetInfo() {
  const {dismissOverlay} = useNavigation(nagAlertId);

  useEffect(() => {
    let isOffline = false;
    const stop = onConnectionChange(connected => {
      if (!isOffline && connected === false) {
        showNagAlert({
          nagAlertId,
          type: NagAlertTypes.WARNING,
          i18nKey: 'errorMessaging.localErrors.noConnection.title',
          autoDismiss: false,
          disableDismiss: true,
          disableModalDismiss: true,
          options: {overlay: {interceptTouchOutside: false, isLasting: true}},
        });
      }
      if (isOffline && connected) void dismissOverlay();
      // A device that can't tell for a moment says nothing new.
      if (connected !== null) isOffline = !connected;
    });
    return () => {
      stop();
      void dismissOverlay();
    };
  }, [dismissOverlay]);
}
