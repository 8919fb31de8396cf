import {View} from 'react-native';

import {Text, UnAuthedOnboardingButtons} from '@/components';
import {t, type TranslationKey} from '@/i18n';

import {styles} from './lists.styles';

/** Asks signed-out users to sign up or log in to see their entries. */
export const NoAuth = ({i18nKey = ''}: {i18nKey?: TranslationKey}) => (
  <View style={styles.fill}>
    <Text style={styles.noAuthMessage}>{i18nKey && t(i18nKey)}</Text>
    <UnAuthedOnboardingButtons />
  </View>
);
