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
import {useSocialButtons} from '../useSocialButtons';
import {SignUpBottomContent} from './BottomNavigation';
import {EmailForms} from './EmailForms';
import {EmailLogin} from './EmailLogin';
import {styles} from './onboarding.styles';
import {SocialLogo} from './SocialLogo';

const getSocialButtonStyles = () => ({
  apple: {button: styles.appleButton, label: styles.appleText, logoWidth: scaledWidth(20)},
  facebook: {button: styles.facebookButton, label: styles.facebookText, logoWidth: scaledWidth(23)},
  google: {button: styles.googleButton, label: styles.googleText, logoWidth: scaledWidth(23)},
});

const getSocialMethods = (): SocialMethod[] => [
  AuthenticationMethods.GOOGLE,
  AuthenticationMethods.FACEBOOK,
  ...(isIOS() ? [AuthenticationMethods.APPLE] : []),
];

type Props = {
  componentId: string;
  mode?: AuthenticationModes;
  /** Prefills the email field of the login form. */
  email?: string;
};

/** Shows the Google, Facebook, and Apple buttons above the email form. */
export function SocialOnboarding({componentId, mode = AuthenticationModes.SignUp, email}: Props) {
  const {push, pop} = useNavigation(componentId);
  const {socialButtonPressed, isLoading} = useSocialButtons();
  const [pressedMethod, setPressedMethod] = useState<SocialMethod>();
  const isLogIn = mode === AuthenticationModes.LogIn;

  useEffect(() => {
    const {googleWebClientId: webClientId} = baseConfig;
    googleSignIn.configure(webClientId ? {webClientId} : {});
    facebookSignIn.initialize();
  }, []);

  const logInWithProvider = async (method: SocialMethod) => {
    prepareForSubmit();
    setPressedMethod(method);
    const {error} = await socialButtonPressed({
      method,
      navigateToSignUp: () => void push({name: NAVIGATION_SCREENS.ONBOARDING.USERNAME}),
    });
    // Show the banner over the top bar. Below it, the banner would cover the social buttons.
    if (error) showFailure(error, {overrideTitleBarOffset: true});
  };

  return (
    <FormPage>
      <HeroHeader aspectRatio={styles.socialHero.aspectRatio}>
        <View style={styles.socialButtonsContainer}>
          {getSocialMethods().map(method => {
            const {button, label, logoWidth} = getSocialButtonStyles()[method];
            return (
              <PressableOpacity
                key={method}
                disabled={isLoading}
                visualDisable={false}
                onPress={() => logInWithProvider(method)}
                style={[styles.socialButton, button]}
              >
                <SocialLogo method={method} width={logoWidth} />
                <Text style={[styles.socialButtonText, label]}>
                  {t(`onboarding.socialButtonText.${mode}.${method}`)}
                </Text>
                <LoadingSpinner
                  loading={isLoading && method === pressedMethod}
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
