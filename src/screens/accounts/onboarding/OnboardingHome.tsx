import {useEffect, type ComponentProps} from 'react';

import {ProductSelect} from '@/components';
import {AuthenticationMethods, AuthenticationModes} from '@/constants/accounts';
import {baseConfig, productId, Products} from '@/constants/edition';
import {createTitledTopBar, useNavigation} from '@/navigation';
import {useBranchLinkCallbacks, useBranchSubscription, useCoordinatedPermissions} from '@/operations';
import {liveChat} from '@/platform/liveChat';
import {FormPage} from '@/screens/shared/FormPage';
import {selectRegistrationMethod, useReduxSelector} from '@/store';
import {crashlyticsSetUserIdAndLoginStatus, isAndroid} from '@/utils';

import {useResetPasswordNavigation} from '../useResetPasswordNavigation';
import {AuthenticationMethodSelector} from './AuthenticationMethodSelector';
import {SignUpBottomContent} from './BottomNavigation';
import {EmailForms} from './EmailForms';
import {OnboardingCarousel} from './OnboardingCarousel';
import {PhoneForms} from './PhoneForms';
import {SocialOnboarding} from './SocialOnboarding';

/** Lets signed-out visitors chat with support. */
async function registerVisitorForChat() {
  await liveChat.loginVisitor();
  const {intercomAppName} = baseConfig;
  if (intercomAppName) await liveChat.updateUser({customAttributes: {app: intercomAppName}});
}

/** The first screen for signed-out visitors. Contains the sign-up form. */
export function OnboardingHome(props: ComponentProps<typeof SocialOnboarding>) {
  const {componentId, mode} = props;
  const method = useReduxSelector(selectRegistrationMethod);
  const {mergeOptions} = useNavigation(componentId);
  const {resetPasswordCallback} = useResetPasswordNavigation();
  const {referralCallback, marketingDeepLinkCallback, appInstallAdvertisingCallback} =
    useBranchLinkCallbacks();

  useEffect(() => {
    mergeOptions({topBar: {visible: true}});
    registerVisitorForChat().catch(() => {});
    crashlyticsSetUserIdAndLoginStatus();
    const isLogIn = productId === Products.tessel && mode === AuthenticationModes.LogIn;
    if (isAndroid() && isLogIn) {
      mergeOptions({topBar: createTitledTopBar({text: 'onboarding.logIn.topBarText'})});
    }
  }, [mergeOptions, mode]);

  useBranchSubscription([
    resetPasswordCallback,
    referralCallback,
    marketingDeepLinkCallback,
    appInstallAdvertisingCallback,
  ]);
  useCoordinatedPermissions();

  const usesEmail = method === AuthenticationMethods.EMAIL_PASSWORD;
  return (
    <ProductSelect overrides={{sports_tessel: <SocialOnboarding {...props} />}}>
      <FormPage>
        <OnboardingCarousel />
        <AuthenticationMethodSelector />
        {usesEmail ? <EmailForms componentId={componentId} /> : <PhoneForms />}
        <SignUpBottomContent />
      </FormPage>
    </ProductSelect>
  );
}
