/*
 * Shows a promotion's heading and, below it, when the promotion ends. `useEndsSoon` picks between
 * a label with a running countdown and a sentence with the scheduled time, and both take the same
 * `lockTime`.
 */
import {View} from 'react-native';

import {CountdownTimer, Text} from '@/components';
import {t} from '@/i18n';
import {useEndsSoon} from '@/screens/shared/useEndsSoon';
import type {DateTime} from '@/services/records';

import {styles} from './sections.styles';

const PROMO_TITLES = 'pickSelection.sectionTitles.promos';

/** Title of a limited-time promotion. Shows the end time, or a countdown if it ends soon. */
export function RenderPromoTitle({lockTime}: {lockTime: DateTime}) {
  // In the scheduled form, `lockTime` goes to the translation as `scheduled`, so the date isn't
  // formatted here.
  const endsSoon = useEndsSoon(lockTime);
  return (
    <View style={styles.promoTitle}>
      <Text style={styles.promoHeading}>{t(`${PROMO_TITLES}.title`)}</Text>
      {endsSoon ? (
        <Text style={styles.promoEnd}>
          {t(`${PROMO_TITLES}.promoEndsIn`)}
          <CountdownTimer endDate={lockTime} textStyle={styles.promoCountdown} />
        </Text>
      ) : (
        <Text style={styles.promoEnd}>{t(`${PROMO_TITLES}.promoTime`, {scheduled: lockTime})}</Text>
      )}
    </View>
  );
}
