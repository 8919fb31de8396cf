import {useEffect, useState} from 'react';
import {View} from 'react-native';

import {HeroHeader, LoadingSpinner, PressableOpacity, Text, TextWrapper} from '@/components';
import {AuthenticationMethods, AuthenticationModes} from '@/constants/accounts';
import {baseConfig} from '@/constants/edition';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {t} from '@/i18n';
import {showFailure, prepareForSubmit, useNavigation} from '@/navigation';
import {facebookSignIn, googleSignIn} from '@/platform/socialSignIn';
import {FormPage} from '@/screens/shared/FormPage';
import {scaledWidth} from '@/theme';
import {isIOS} from '@/utils';

import type {SocialMethod} from '../useLogIn';
import {useSocialLogIn} from '../useSocialLogIn';
import {SignUpBottomContent} from './BottomNavigation';
import {EmailForms} from './EmailForms';
import {EmailLogin} from './EmailLogin';
import {styles} from './onboarding.styles';
import {SocialLogo} from './SocialLogo';

/** The providers' own colours. */
const socialButtonLooks = () => ({
  apple: {button: styles.appleButton, label: styles.appleText, logoWidth: scaledWidth(20)},
  facebook: {button: styles.facebookButton, label: styles.facebookText, logoWidth: scaledWidth(23)},
  google: {button: styles.googleButton, label: styles.googleText, logoWidth: scaledWidth(23)},
});

const providers = (): SocialMethod[] => [
  AuthenticationMethods.GOOGLE,
  AuthenticationMethods.FACEBOOK,
  ...(isIOS() ? [AuthenticationMethods.APPLE] : []),
];

type Props = {
  componentId: string;
  mode?: AuthenticationModes;
  /** The address to log in with. */
  email?: string;
};

/** Offers other providers' accounts above the e-mail form, for signing up as for logging in. */
export function SocialOnboarding({componentId, mode = AuthenticationModes.SignUp, email}: Props) {
  const {push, pop} = useNavigation(componentId);
  const {socialButtonPressed, isLoading} = useSocialLogIn();
  const [pressed, setPressed] = useState<SocialMethod>();
  const isLogIn = mode === AuthenticationModes.LogIn;

  useEffect(() => {
    const {googleWebClientId: webClientId} = baseConfig;
    googleSignIn.configure(webClientId ? {webClientId} : {});
    facebookSignIn.initialize();
  }, []);

  const press = async (method: SocialMethod) => {
    prepareForSubmit();
    setPressed(method);
    const {error} = await socialButtonPressed({
      method,
      navigateToSignUp: () => void push({name: NAVIGATION_SCREENS.ONBOARDING.USERNAME}),
    });
    // Below the bar it would cover the buttons to try again with.
    if (error) showFailure(error, {overrideTitleBarOffset: true});
  };

  return (
    <FormPage>
      <HeroHeader aspectRatio={styles.socialHero.aspectRatio}>
        <View style={styles.socialButtonsContainer}>
          {providers().map(method => {
            const {button, label, logoWidth} = socialButtonLooks()[method];
            return (
              <PressableOpacity
                key={method}
                disabled={isLoading}
                visualDisable={false}
                onPress={() => press(method)}
                style={[styles.socialButton, button]}
              >
                <SocialLogo method={method} width={logoWidth} />
                <Text style={[styles.socialButtonText, label]}>
                  {t(`onboarding.socialButtonText.${mode}.${method}`)}
                </Text>
                <LoadingSpinner
                  loading={isLoading && method === pressed}
                  size="small"
                  color={label.color}
                  container={styles.socialSpinner}
                />
              </PressableOpacity>
            );
          })}
        </View>
      </HeroHeader>
      <Text accessibilityRole="header" style={styles.modeTitle}>
        {t(`onboarding.modes.${mode}`)}
      </Text>
      <View style={styles.socialFormContainer}>
        {isLogIn ? (
          <EmailLogin componentId={componentId} email={email} />
        ) : (
          <EmailForms componentId={componentId} />
        )}
      </View>
      {isLogIn ? (
        <TextWrapper i18nKey="onboarding.noAccount" style={styles.noAccountText} onPress={() => void pop()} />
      ) : (
        <SignUpBottomContent />
      )}
    </FormPage>
  );
}
