import {View} from 'react-native';

import {
  BackgroundSvg,
  BackgroundSvgPaths,
  GamblingProblemFooter,
  PrimaryButton,
  ScrollView,
  SecondaryButton,
  TabBarBorder,
  Text,
} from '@/components';
import {t} from '@/i18n';
import {goToOnboarding, setNestedOnboardingRoot} from '@/navigation';
import {scaledWidth} from '@/theme';

import {styles} from './NonLoggedInProfile.styles';
import {ProfilePlaceholder} from './ProfilePlaceholder';

/** Asks visitors to sign up or log in. Shown instead of screens that require an account. */
export const NonLoggedInProfile = () => (
  <View style={styles.page}>
    <BackgroundSvg background={BackgroundSvgPaths.BACKGROUND_1} top={scaledWidth(90)} />
    <ScrollView contentContainerStyle={styles.content}>
      <Text accessibilityRole="header" style={styles.title}>
        {t('profile.nonLoggedIn.header')}
      </Text>
      <ProfilePlaceholder width={styles.image.width} />
      <View style={styles.buttons}>
        <PrimaryButton text={t('onboarding.goToSignUp')} onPress={goToOnboarding} />
        <SecondaryButton text={t('onboarding.goToLogin')} onPress={setNestedOnboardingRoot} />
      </View>
      <GamblingProblemFooter />
    </ScrollView>
    <TabBarBorder />
  </View>
);
