import dayjs from 'dayjs';
import {View} from 'react-native';

import {CountdownTimer, Text, useTimeBasedValue} from '@/components';
import {t} from '@/i18n';
import type {DateTime} from '@/services/records';

import {styles} from './rewards.styles';

/** Shows a countdown when fewer hours than this remain. */
const COUNTDOWN_HOURS = 5;

export function PromoExpiration({expirationDate}: {expirationDate: DateTime}) {
  const hoursLeft = useTimeBasedValue(() => dayjs(expirationDate).diff(dayjs(), 'hour'));
  if (Number.isNaN(hoursLeft)) return null;
  return (
    <View style={styles.expiration}>
      <Text style={styles.tag}>{t('promotions.limitedTime')}</Text>
      {hoursLeft < COUNTDOWN_HOURS ? (
        <Text style={styles.expires}>
          {t('promotions.timer.expiresAt')}
          <CountdownTimer endDate={expirationDate} textStyle={styles.countdown} />
        </Text>
      ) : (
        <Text style={styles.expires}>
          {hoursLeft < 24
            ? t('promotions.timer.expirationHours', {hours: hoursLeft})
            : t('promotions.timer.fullExpiration', {expirationDate})}
        </Text>
      )}
    </View>
  );
}
