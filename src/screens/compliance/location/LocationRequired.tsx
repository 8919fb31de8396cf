import {useRef, useState} from 'react';

import {
  AllowLocationSvg,
  BackgroundSvgFill,
  BackgroundSvgPaths,
  PrimaryButton,
  Text,
  TextLink,
} from '@/components';
import {t} from '@/i18n';
import {useNavigation} from '@/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import type {PermissionStatus} from '@/platform/permissions';
import {MessageModal} from '@/screens/shared/MessageModal';
import {useAppState} from '@/screens/shared/useAppState';
import {createThemedStyles, scaledWidth, Typography} from '@/theme';

import {getImageWidth} from './getImageWidth';
import {useRequestLocationPermission} from './useRequestLocationPermission';

type Props = ScreenProps & {
  /** Called with the player's decision, or 'denied' if they close the modal. Only the first call counts. */
  resolve: (status: PermissionStatus) => void;
};

/** Explains why the app needs the player's location before the OS asks for permission. */
export function LocationRequired({componentId, resolve}: Props) {
  const {dismissModal} = useNavigation(componentId);
  const {checkAndRequestPermission, requestPermission} = useRequestLocationPermission();
  const isResolved = useRef(false);
  const [isRequesting, setIsRequesting] = useState(false);

  const requestAndClose = async () => {
    setIsRequesting(true);
    const status = await requestPermission();
    if (isResolved.current) return;
    isResolved.current = true;
    // Keep the button disabled while the modal closes. `enableButtonIfUnresolved` may have re-enabled it.
    setIsRequesting(true);
    resolve(status);
    void dismissModal();
  };

  // On iOS, locking the device closes the permission prompt without a result. Let players open it again.
  const enableButtonIfUnresolved = async () => {
    // This check is only here to give the prompt's result time to arrive.
    await checkAndRequestPermission({showDeniedModal: false, silentCheck: true});
    setIsRequesting(isResolved.current);
  };
  useAppState({onReturnToForeground: enableButtonIfUnresolved});

  return (
    <MessageModal
      componentId={componentId}
      backgroundTop={scaledWidth(35)}
      background={{background: BackgroundSvgPaths.BACKGROUND_4, fill: BackgroundSvgFill.DARK}}
      isPlain
      onDismiss={() => resolve('denied')}
      title="geolocation.required.header"
      body="geolocation.required.subHeader"
      image={<AllowLocationSvg width={getImageWidth()} />}
    >
      <PrimaryButton
        text={t('geolocation.required.acceptButton')}
        disabled={isRequesting}
        visualDisable={false}
        onPress={requestAndClose}
        style={styles.button}
      />
      <TextLink onPress={dismissModal} style={styles.link}>
        {t('geolocation.required.rejectButton')}
      </TextLink>
      <Text style={styles.disclaimer}>{t('geolocation.required.ageDisclaimer')}</Text>
    </MessageModal>
  );
}

const {styles} = createThemedStyles({
  base: {
    button: {width: scaledWidth(311), marginBottom: scaledWidth(16)},
    link: {paddingVertical: scaledWidth(8)},
    disclaimer: {...Typography.HELP, textAlign: 'center', marginTop: scaledWidth(24)},
  },
});
