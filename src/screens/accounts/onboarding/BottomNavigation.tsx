/*
 * Renders the buttons below the sign-up and login forms, plus the legal notice for sign-up. Both
 * pages use the same button row and differ only in the label and action of the first button.
 * Sign-up pushes the login on top of itself and login pops back, so switching between them doesn't
 * pile up pages.
 */
import {View} from 'react-native';

import {SecondaryButton, TextWrapper} from '@/components';
import {FirebaseRemoteConfigKeys} from '@/constants/analytics';
import {ContentTypes} from '@/constants/remoteConfig';
import {goToLobby, getLogInLayout, useNavigation} from '@/navigation';
import {useConfigService, useFirebaseService} from '@/services';

import {styles} from './onboarding.styles';

type Props = {i18nKey: string; onPress: () => void};

function BottomButtons({i18nKey, onPress}: Props) {
  const firebaseService = useFirebaseService();
  // The lobby button appears only for the boolean `true`. A missing value or the text 'true'
  // leaves it out.
  const isLobbyPublic = firebaseService.getRemoteConfigValue(FirebaseRemoteConfigKeys.ungatedLobbyAccess);
  return (
    <View style={styles.bottomNavigationContainer}>
      <SecondaryButton text={{i18nKey}} onPress={onPress} style={styles.rowButton} />
      {isLobbyPublic === true && (
        <SecondaryButton
          text={{i18nKey: 'onboarding.viewLobby'}}
          onPress={goToLobby}
          style={styles.rowButton}
        />
      )}
    </View>
  );
}

export function SignUpBottomNavigation() {
  const {push} = useNavigation();
  return <BottomButtons i18nKey="onboarding.goToLogin" onPress={() => void push(getLogInLayout())} />;
}

export function LoginBottomNavigation() {
  // `pop` returns to whatever page lies below, so the button's label is right only if the login
  // was opened from the sign-up page.
  const {pop} = useNavigation();
  return <BottomButtons i18nKey="onboarding.goToSignUp" onPress={() => void pop()} />;
}

export function SignUpBottomContent() {
  const configService = useConfigService();
  return (
    <>
      <SignUpBottomNavigation />
      <View style={styles.disclaimerContainer}>
        <TextWrapper
          i18nKey="onboarding.signUpDisclaimer"
          additionalOptions={{
            termsUrl: configService.getUrl(ContentTypes.TERMS),
            privacyUrl: configService.getUrl(ContentTypes.PRIVACY),
          }}
          style={styles.disclaimerText}
        />
      </View>
    </>
  );
}
