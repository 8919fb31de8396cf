import {View} from 'react-native';

import {CountdownTimer, Text} from '@/components';
import {t} from '@/i18n';
import {useEndsSoon} from '@/screens/shared/useEndsSoon';
import type {DateTime} from '@/services/records';

import {styles} from './sections.styles';

const TEXTS = 'pickSelection.sectionTitles.promos';

/** Announces a promotion that won't last. */
export const RenderPromoTitle = ({lockTime}: {lockTime: DateTime}) => (
  <View style={styles.promoTitle}>
    <Text style={styles.promoHeading}>{t(`${TEXTS}.title`)}</Text>
    {useEndsSoon(lockTime) ? (
      <Text style={styles.promoEnd}>
        {t(`${TEXTS}.promoEndsIn`)}
        <CountdownTimer endDate={lockTime} textStyle={styles.promoCountdown} />
      </Text>
    ) : (
      <Text style={styles.promoEnd}>{t(`${TEXTS}.promoTime`, {scheduled: lockTime})}</Text>
    )}
  </View>
);
