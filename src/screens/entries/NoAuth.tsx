import {View} from 'react-native';

import {Text, UnAuthedOnboardingButtons} from '@/components';
import {t, type TranslationKey} from '@/i18n';

import {styles} from './lists.styles';

/** Takes the place of a list that only players have, and shows the way in. */
export const NoAuth = ({i18nKey = ''}: {i18nKey?: TranslationKey}) => (
  <View style={styles.fill}>
    <Text style={styles.noAuth}>{i18nKey && t(i18nKey)}</Text>
    <UnAuthedOnboardingButtons />
  </View>
);
