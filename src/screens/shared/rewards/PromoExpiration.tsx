import dayjs from 'dayjs';
import {View} from 'react-native';

import {CountdownTimer, Text, useTimeBasedValue} from '@/components';
import {t} from '@/i18n';
import type {DateTime} from '@/services/records';

import {styles} from './rewards.styles';

/** From so many whole hours on, nobody needs to see the seconds pass. */
const CALM_HOURS = 5;

/** Until when a reward can be used. */
export function PromoExpiration({expirationDate}: {expirationDate: DateTime}) {
  const hours = useTimeBasedValue(() => dayjs(expirationDate).diff(dayjs(), 'hour'));
  if (Number.isNaN(hours)) return null;
  return (
    <View style={styles.expiration}>
      <Text style={styles.tag}>{t('promotions.limitedTime')}</Text>
      {hours < CALM_HOURS ? (
        <Text style={styles.expires}>
          {t('promotions.timer.expiresAt')}
          <CountdownTimer endDate={expirationDate} textStyle={styles.countdown} />
        </Text>
      ) : (
        <Text style={styles.expires}>
          {hours < 24
            ? t('promotions.timer.expirationHours', {hours})
            : t('promotions.timer.fullExpiration', {expirationDate})}
        </Text>
      )}
    </View>
  );
}
