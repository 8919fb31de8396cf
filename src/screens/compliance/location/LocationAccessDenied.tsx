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

const system = isIOS() ? 'ios' : 'android';

/** What is missing, and the setting for it as the system calls it. */
const messages: {[status in PermissionStatus]?: {title: TranslationKey; body: TranslationKey}} = {
  limited: {title: 'geolocation.approximate.header', body: `geolocation.approximate.${system}`},
  unavailable: {title: 'geolocation.switchedOff.header', body: `geolocation.switchedOff.${system}`},
};
const refused = {title: 'geolocation.denied.header', body: 'geolocation.denied.subHeader'} as const;

type Props = ScreenProps & {
  /** What keeps the client from knowing the exact place. */
  status?: PermissionStatus;
};

/** Leads to the device's settings, and leaves by itself once the permission is granted there. */
export function LocationAccessDenied({componentId, status: firstStatus = 'blocked'}: Props) {
  const [status, setStatus] = useState(firstStatus);
  const {dismissModal} = useNavigation(componentId);
  const {checkAndRequestPermission} = useRequestLocationPermission();
  const {runIfNotBusy} = useRunIfNotBusy();

  // The system's own question takes the client from the front too, while a check still waits for its answer.
  const checkAgain = async () => {
    const answer = await runIfNotBusy(() => checkAndRequestPermission({showDeniedModal: false}));
    if (answer === 'granted') return void dismissModal();
    if (answer) setStatus(answer);
  };
  useAppState({onReturnToForeground: checkAgain});
  const onSwitched = useEffectEvent(checkAgain);
  useEffect(() => appState.onQuickSettingsClosed(() => void onSwitched()), []);

  const openSettings = () =>
    (status === 'unavailable' ? links.openLocationSettings() : links.openSettings()).catch(showFailure);

  return (
    <MessageModal
      componentId={componentId}
      backgroundTop={scaledWidth(35)}
      {...(messages[status] ?? refused)}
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
