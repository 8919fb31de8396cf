/*
 * Shows a modal with an accept and a reject button and saves the answer. Both buttons pass their
 * own operation to one shared function, which disables them, waits for the result, and then either
 * closes the modal or enables them again and shows the error.
 */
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
import type {RequestResult} from '@/utils';

type Props = ScreenProps & {
  imageUri?: string;
  /** Called when the modal closes, regardless of the player's choice. */
  onDismiss?: () => void;
};

/** Asks for consent to push notifications. Shown if the saved consent doesn't match the system permission. */
export function PushNotificationsRequestModal({componentId, imageUri, onDismiss}: Props) {
  const {dismissModal} = useNavigation(componentId);
  const {updateUserNotificationsConsent} = useNotificationConsent();
  const {handlePushNotificationPermissions} = useNotificationSettings();
  const dispatch = useAppDispatch();
  const [isSaving, setIsSaving] = useState(false);
  // Starts as false without a URI and becomes false when the picture fails to load. Nothing sets
  // it back to true, so a later change of `imageUri` alone doesn't replace the fallback icon.
  const [isImageAvailable, setIsImageAvailable] = useState(Boolean(imageUri));

  // Runs when the modal appears, not when a button is pressed, so a player who closes it without
  // choosing still counts as asked.
  useEffect(() => {
    dispatch(setAskedNotifications());
  }, [dispatch]);

  // Takes a function instead of a promise so that `isSaving` is set before the request starts.
  const saveAndClose = async (saveConsent: () => Promise<RequestResult | undefined>) => {
    setIsSaving(true);
    const result = await saveConsent();
    // A result of undefined counts as success. `isSaving` stays true on this path, which keeps the
    // buttons disabled while the modal closes.
    if (!result?.error) return dismissModal();
    // The modal stays open after an error, so the buttons must work again for another try.
    setIsSaving(false);
    showFailure(result.error);
  };

  return (
    <MessageModal
      componentId={componentId}
      backgroundTop={scaledWidth(35)}
      onDismiss={onDismiss}
      title="profile.consent.pushNotifications.header"
      body="profile.consent.pushNotifications.subHeader"
      image={
        isImageAvailable ? (
          <RasterImage
            source={imageUri}
            style={styles.notificationPicture}
            onError={() => setIsImageAvailable(false)}
          />
        ) : (
          <NotificationAlert width={scaledWidth(250)} />
        )
      }
    >
      <PrimaryButton
        text={t('profile.consent.pushNotifications.acceptButton')}
        disabled={isSaving}
        onPress={() => saveAndClose(handlePushNotificationPermissions)}
        style={styles.button}
      />
      <SecondaryButton
        text={t('profile.consent.pushNotifications.rejectButton')}
        disabled={isSaving}
        onPress={() =>
          saveAndClose(() => updateUserNotificationsConsent({pushNotificationsConsentStatus: false}))
        }
        style={styles.button}
      />
    </MessageModal>
  );
}
