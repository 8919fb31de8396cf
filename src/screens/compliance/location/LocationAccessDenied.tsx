import {useState} from 'react';

import {DeniedLocationSvg, messagePageStyles, PrimaryButton, SecondaryButton} from '@/components';
import {t} from '@/i18n';
import {showFailure, useNavigation} from '@/navigation';
import {links} from '@/platform/links';
import type {ScreenProps} from '@/platform/navigation/types';
import {ModalPage} from '@/screens/shared/ModalPage';
import {useAppState} from '@/screens/shared/useAppState';
import {scaledWidth} from '@/theme';
import {isIOS, useOneAtATime} from '@/utils';

import {useRequestLocationPermission} from './useRequestLocationPermission';

const {styles} = messagePageStyles;

/** As the system calls it. */
const exactPlaceSetting = isIOS() ? 'geolocation.approximate.ios' : 'geolocation.approximate.android';

type Props = ScreenProps & {
  /** The player allows the place, but not the exact one. */
  isApproximate?: boolean;
};

/** Leads to the device's settings, and leaves by itself once the permission is granted there. */
export function LocationAccessDenied({componentId, isApproximate: wasApproximate = false}: Props) {
  const [isApproximate, setApproximate] = useState(wasApproximate);
  const {dismissModal} = useNavigation(componentId);
  const {checkAndRequestPermission} = useRequestLocationPermission();
  const {oneAtATime} = useOneAtATime();

  // The system's own question takes the client from the front too, while a check still waits for its answer.
  const checkAgain = async () => {
    const status = await oneAtATime(() => checkAndRequestPermission({showDeniedModal: false}));
    if (status === 'granted') return void dismissModal();
    if (status) setApproximate(status === 'limited');
  };
  useAppState({onReturnToForeground: checkAgain});

  return (
    <ModalPage
      componentId={componentId}
      patternTop={scaledWidth(35)}
      title={isApproximate ? 'geolocation.approximate.header' : 'geolocation.denied.header'}
      body={isApproximate ? exactPlaceSetting : 'geolocation.denied.subHeader'}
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
