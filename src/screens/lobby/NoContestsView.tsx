/*
 * Tells the player that there are no contests and offers a reload button, while the request itself
 * and its loading state stay with the parent, which passes `onReload`.
 */
import {View} from 'react-native';

import {PrimaryButton, ReloadIcon, Text} from '@/components';
import {t} from '@/i18n';

import {styles} from './lobby.styles';

export const NoContestsView = ({onReload}: {onReload: () => void}) => (
  <View style={styles.empty}>
    <View>
      <Text accessibilityRole="header" style={styles.emptyTitle}>
        {t('lobby.noContestsTitle')}
      </Text>
      <Text style={styles.emptyBody}>{t('lobby.noContestsBody')}</Text>
    </View>
    <ReloadIcon width={styles.emptyImage.width} />
    <PrimaryButton text={{i18nKey: 'lobby.tryReload'}} style={styles.retry} onPress={onReload} />
  </View>
);
