import {useEffect, useState} from 'react';

import {PrimaryButton, RasterImage, SecondaryButton, messagePageStyles as styles} from '@/components';
import {t} from '@/i18n';
import {NotificationAlert} from '@/icons/NotificationAlert';
import {showFailure, useNavigation, useNotificationConsent, useNotificationSettings} from '@/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import {MessageModal} from '@/screens/shared/MessageModal';
import {useAppDispatch} from '@/store';
import {setAskedNotifications} from '@/store/settings';
import {scaledWidth} from '@/theme';
import {type RequestResult} from '@/utils';

type Props = ScreenProps & {
  imageUri?: string;
  /** However the question is closed: goes on with what the player was about to do. */
  onDismiss?: () => void;
};

/** Asks in our own words first, since the system asks only once. */
export function PushNotificationsRequestModal({componentId, imageUri, onDismiss}: Props) {
  const {dismissModal} = useNavigation(componentId);
  const {updateUserNotificationsConsent} = useNotificationConsent();
  const {handlePushNotificationPermissions} = useNotificationSettings();
  const dispatch = useAppDispatch();
  const [isAnswered, setIsAnswered] = useState(false);
  const [hasPicture, setHasPicture] = useState(Boolean(imageUri));

  useEffect(() => {
    dispatch(setAskedNotifications());
  }, [dispatch]);

  const answer = async (save: () => Promise<RequestResult | undefined>) => {
    setIsAnswered(true);
    const error = (await save())?.error;
    if (!error) return dismissModal();
    setIsAnswered(false);
    showFailure(error);
  };

  return (
    <MessageModal
      componentId={componentId}
      backgroundTop={scaledWidth(35)}
      onDismiss={onDismiss}
      title="profile.consent.pushNotifications.header"
      body="profile.consent.pushNotifications.subHeader"
      image={
        hasPicture ? (
          <RasterImage
            source={imageUri}
            style={styles.notificationPicture}
            onError={() => setHasPicture(false)}
          />
        ) : (
          <NotificationAlert width={scaledWidth(250)} />
        )
      }
    >
      <PrimaryButton
        text={t('profile.consent.pushNotifications.acceptButton')}
        disabled={isAnswered}
        onPress={() => answer(handlePushNotificationPermissions)}
        style={styles.button}
      />
      <SecondaryButton
        text={t('profile.consent.pushNotifications.rejectButton')}
        disabled={isAnswered}
        onPress={() => answer(() => updateUserNotificationsConsent({pushNotificationsConsentStatus: false}))}
        style={styles.button}
      />
    </MessageModal>
  );
}
