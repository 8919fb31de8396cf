/*
 * Gives a player whose identity couldn't be checked from the form three ways forward: uploading an
 * ID, live chat or email. Uploading runs through openUploadPage, which needs a configured page
 * address, asks for the camera permission and then shows the page in a web view. The two support
 * buttons hand over to the customer support hook, and the cancel button dismisses the modal. No
 * result is passed back from here, so whoever opened the modal isn't told what the player chose.
 */
import {View} from 'react-native';

import {messagePageStyles as styles, PrimaryButton, ScrollView, SecondaryButton, Text} from '@/components';
import {ContentTypes} from '@/constants/remoteConfig';
import {t} from '@/i18n';
import {openWebView, showFailure, useNavigation} from '@/navigation';
import {useContactCustomerSupport} from '@/operations';
import type {ScreenProps} from '@/platform/navigation/types';
import {requestCameraPermission} from '@/platform/webView/requestCameraPermission';
import {useConfigService} from '@/services';
import {createThemedStyles, scaledWidth} from '@/theme';
import {reportError} from '@/utils';

/** Lets players upload a photo ID or contact support if the form couldn't verify their identity. */
export function PhotoIdentificationUploadModal({componentId}: ScreenProps) {
  // May be empty. That is checked on press rather than here, so the chat and email buttons stay
  // usable without an upload page.
  const uploadPage = useConfigService().getUrl(ContentTypes.SECURE_PHOTO_ID_UPLOAD);
  const {intercomLiveChat, emailSupport} = useContactCustomerSupport();
  const {dismissModal, resumeIfCurrentPage} = useNavigation();

  // The permission request has to settle before the web view opens, so that the page can already
  // use the camera when it loads. A rejected request is reported and then treated like any other
  // answer.
  const openUploadPage = async () => {
    if (!uploadPage) return showFailure({errorCode: 'localErrors.secureFileUploadUnavailable'});
    // Ignore the result. Without the camera permission, players can still upload an existing file.
    await resumeIfCurrentPage(requestCameraPermission().catch(reportError));
    openWebView({source: uploadPage});
  };

  // The cancel button sits outside the scroll view, so it stays in view however long the
  // translated texts are.
  return (
    <View style={styles.page}>
      <ScrollView style={ownStyles.fill} contentContainerStyle={ownStyles.message}>
        <View style={styles.content}>
          <Text accessibilityRole="header" style={styles.title}>
            {t('onboarding.identityVerification.photoIdUpload.header')}
          </Text>
          <Text style={styles.body}>{t('onboarding.identityVerification.photoIdUpload.body')}</Text>
        </View>
        <View>
          <PrimaryButton
            text={t('onboarding.identityVerification.photoIdUpload.uploadButton')}
            onPress={() => void openUploadPage()}
            style={styles.button}
          />
          <Text style={[styles.body, ownStyles.or]}>
            {t('onboarding.identityVerification.photoIdUpload.or')}
          </Text>
          <SecondaryButton
            text={t('onboarding.identityVerification.photoIdUpload.liveChatButton')}
            onPress={() => void intercomLiveChat(componentId)}
            style={styles.button}
          />
          <SecondaryButton
            text={t('onboarding.identityVerification.photoIdUpload.emailSupportButton')}
            onPress={() => void emailSupport()}
            style={styles.button}
          />
        </View>
      </ScrollView>
      <View style={styles.bottomBar}>
        <SecondaryButton
          text={t('onboarding.identityVerification.photoIdUpload.cancelButton')}
          onPress={() => void dismissModal()}
          style={styles.button}
        />
      </View>
    </View>
  );
}

/**
 * With flexGrow, short content still fills the height and is spread evenly, while content taller
 * than the screen scrolls.
 */
const {styles: ownStyles} = createThemedStyles({
  base: {
    fill: {flex: 1, width: '100%'},
    message: {
      flexGrow: 1,
      alignItems: 'center',
      justifyContent: 'space-evenly',
      gap: scaledWidth(24),
      paddingTop: scaledWidth(24),
    },
    or: {marginBottom: scaledWidth(16)},
  },
});
