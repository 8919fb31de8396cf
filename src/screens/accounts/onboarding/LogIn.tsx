import {View} from 'react-native';

import {TextWrapper} from '@/components';
import {AuthenticationMethods} from '@/constants/accounts';
import {createTitledTopBar} from '@/navigation';
import {FormPage} from '@/screens/shared/FormPage';
import {selectRegistrationMethod, useReduxSelector} from '@/store';

import {AuthenticationMethodSelector} from './AuthenticationMethodSelector';
import {LoginBottomNavigation} from './BottomNavigation';
import {EmailLogin} from './EmailLogin';
import {styles} from './onboarding.styles';
import {LoginHeroHeader} from './OnboardingCarousel';
import {PhoneForms} from './PhoneForms';

type Props = {
  componentId: string;
  /** Prefills the email field. */
  email?: string;
};

export function LogIn({componentId, email}: Props) {
  const method = useReduxSelector(selectRegistrationMethod);
  const usesEmail = method === AuthenticationMethods.EMAIL_PASSWORD;
  return (
    <FormPage>
      <LoginHeroHeader />
      <AuthenticationMethodSelector />
      {usesEmail ? <EmailLogin componentId={componentId} email={email} /> : <PhoneForms forLogin />}
      <LoginBottomNavigation />
      <View style={styles.disclaimerContainer}>
        <TextWrapper i18nKey="legalDisclaimers.gamblingProblem" style={styles.disclaimerText} />
      </View>
    </FormPage>
  );
}
LogIn.options = {topBar: createTitledTopBar({text: 'onboarding.logIn.topBarText'})};
