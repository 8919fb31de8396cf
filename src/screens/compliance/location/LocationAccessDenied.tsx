import {DeniedLocationSvg, messagePageStyles, PrimaryButton, SecondaryButton} from '@/components';
import {t} from '@/i18n';
import {showFailure, useNavigation} from '@/navigation';
import {links} from '@/platform/links';
import type {ScreenProps} from '@/platform/navigation/types';
import {ModalPage} from '@/screens/shared/ModalPage';
import {useAppState} from '@/screens/shared/useAppState';
import {scaledWidth} from '@/theme';
import {useOneAtATime} from '@/utils';

import {useRequestLocationPermission} from './useRequestLocationPermission';

const {styles} = messagePageStyles;

/** Leads to the device's settings, and leaves by itself once the permission is granted there. */
export function LocationAccessDenied({componentId}: ScreenProps) {
  const {dismissModal} = useNavigation(componentId);
  const {checkAndRequestPermission} = useRequestLocationPermission();
  const {oneAtATime} = useOneAtATime();

  // The system's own question takes the client from the front too, while a check still waits for its answer.
  const checkAgain = async () => {
    const status = await oneAtATime(() => checkAndRequestPermission({showDeniedModal: false}));
    if (status === 'granted') void dismissModal();
  };
  useAppState({onReturnToForeground: checkAgain});

  return (
    <ModalPage
      componentId={componentId}
      patternTop={scaledWidth(35)}
      title="geolocation.denied.header"
      body="geolocation.denied.subHeader"
      picture={<DeniedLocationSvg width={scaledWidth(275)} />}
    >
      <PrimaryButton
        text={t('geolocation.denied.acceptButton')}
        onPress={() => links.openSettings().catch(showFailure)}
        style={styles.button}
      />
      <SecondaryButton
        text={t('geolocation.denied.rejectButton')}
        onPress={dismissModal}
        style={styles.button}
      />
    </ModalPage>
  );
}
