import {View} from 'react-native';

import {Text, UnAuthedOnboardingButtons} from '@/components';
import {t, type TranslationKey} from '@/i18n';

import {styles} from './lists.styles';

/** Replaces the entry lists for signed-out users. Shows a message with buttons to sign up and log in. */
export const NoAuth = ({i18nKey = ''}: {i18nKey?: TranslationKey}) => (
  <View style={styles.fill}>
    <Text style={styles.noAuthMessage}>{i18nKey && t(i18nKey)}</Text>
    <UnAuthedOnboardingButtons />
  </View>
);
