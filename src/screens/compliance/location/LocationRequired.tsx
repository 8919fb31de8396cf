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
  /** Takes the first answer: the system's, or "denied" when the question is closed without one. */
  resolve: (status: PermissionStatus) => void;
};

export function LocationRequired({componentId, resolve}: Props) {
  const {dismissModal} = useNavigation(componentId);
  const {checkAndRequestPermission, requestPermission} = useRequestLocationPermission();
  const isAnswered = useRef(false);
  const [isAsking, setIsAsking] = useState(false);

  const allow = async () => {
    setIsAsking(true);
    const status = await requestPermission();
    if (isAnswered.current) return;
    isAnswered.current = true;
    setIsAsking(true);
    resolve(status);
    void dismissModal();
  };

  // Who locks an iPhone takes the system's question away, and no answer ever comes. One that was given arrives within the
  // time of a check: a press before it might bring up Android's question once more.
  const offerAgain = async () => {
    await checkAndRequestPermission({showDeniedModal: false, silentCheck: true});
    setIsAsking(isAnswered.current);
  };
  useAppState({onReturnToForeground: offerAgain});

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
        disabled={isAsking}
        visualDisable={false}
        onPress={allow}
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
