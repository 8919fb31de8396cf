/*
 * Shows a message that fits the current permission status and keeps it up to date while the player
 * changes settings elsewhere. Returning to the app and closing the quick settings both lead to the
 * same recheck, which either closes the modal or switches the message. The status also decides
 * which settings the main button opens.
 */
import {useEffect, useEffectEvent, useState} from 'react';

import {DeniedLocationSvg, messagePageStyles as styles, PrimaryButton, SecondaryButton} from '@/components';
import {t, type TranslationKey} from '@/i18n';
import {showFailure, useNavigation} from '@/navigation';
import {appState} from '@/platform/appState';
import {links} from '@/platform/links';
import type {ScreenProps} from '@/platform/navigation/types';
import type {PermissionStatus} from '@/platform/permissions';
import {MessageModal} from '@/screens/shared/MessageModal';
import {useAppState} from '@/screens/shared/useAppState';
import {scaledWidth} from '@/theme';
import {isIOS, useRunIfNotBusy} from '@/utils';

import {getImageWidth} from './getImageWidth';
import {useRequestLocationPermission} from './useRequestLocationPermission';

const os = isIOS() ? 'ios' : 'android';

/**
 * Other statuses, such as 'blocked', have no entry and use `defaultMessage`.
 */
const messages: {[status in PermissionStatus]?: {title: TranslationKey; body: TranslationKey}} = {
  limited: {title: 'geolocation.approximate.header', body: `geolocation.approximate.${os}`},
  unavailable: {title: 'geolocation.switchedOff.header', body: `geolocation.switchedOff.${os}`},
};
const defaultMessage = {title: 'geolocation.denied.header', body: 'geolocation.denied.subHeader'} as const;

type Props = ScreenProps & {
  /** Why the app can't access the player's precise location. */
  status?: PermissionStatus;
};

/**
 * Explains how to give the app access to the player's precise location, and links to the device settings. Closes
 * automatically once permission is granted.
 */
export function LocationAccessDenied({componentId, status: initialStatus = 'blocked'}: Props) {
  const [status, setStatus] = useState(initialStatus);
  const {dismissModal} = useNavigation(componentId);
  const {checkAndRequestPermission} = useRequestLocationPermission();
  const {runIfNotBusy} = useRunIfNotBusy();

  // If the status is now 'denied', the check itself opens the explanation and the permission
  // prompt. `showDeniedModal: false` stops it from opening this screen a second time.
  const recheckPermission = async () => {
    // Closing the permission prompt also triggers this function. `runIfNotBusy` ignores that call, because the check
    // that opened the prompt is still running.
    const newStatus = await runIfNotBusy(() => checkAndRequestPermission({showDeniedModal: false}));
    // The value is undefined if the call was ignored and false if the check failed. Both leave the
    // message as it is.
    if (!newStatus) return;
    if (newStatus === 'granted') void dismissModal();
    else setStatus(newStatus);
  };
  useAppState({onReturnToForeground: recheckPermission});
  // The effect subscribes once, and the effect event still calls the `recheckPermission` of the
  // latest render.
  const handleQuickSettingsClosed = useEffectEvent(recheckPermission);
  useEffect(() => appState.onQuickSettingsClosed(() => void handleQuickSettingsClosed()), []);

  // 'unavailable' means that location is switched off on the device, which the app's own
  // permission settings can't change.
  const openSettings = () =>
    (status === 'unavailable' ? links.openLocationSettings() : links.openSettings()).catch(showFailure);

  return (
    <MessageModal
      componentId={componentId}
      backgroundTop={scaledWidth(35)}
      {...(messages[status] ?? defaultMessage)}
      image={<DeniedLocationSvg width={getImageWidth()} />}
    >
      <PrimaryButton
        text={t('geolocation.denied.acceptButton')}
        onPress={openSettings}
        style={styles.button}
      />
      <SecondaryButton
        text={t('geolocation.denied.rejectButton')}
        onPress={dismissModal}
        style={styles.button}
      />
    </MessageModal>
  );
}
