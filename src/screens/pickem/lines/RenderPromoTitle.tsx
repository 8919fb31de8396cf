import {View} from 'react-native';

import {CountdownTimer, Text} from '@/components';
import {t} from '@/i18n';
import {endsSoon} from '@/screens/shared/endsSoon';
import type {DateTime} from '@/services/records';

import {themedStyles} from './sections.styles';

const {styles} = themedStyles;

const TEXTS = 'pickSelection.sectionTitles.promos';

/** Announces a promotion that won't last. */
export const RenderPromoTitle = ({lockTime}: {lockTime: DateTime}) => (
  <View style={styles.promoTitle}>
    <Text style={styles.promoHeading}>{t(`${TEXTS}.title`)}</Text>
    {endsSoon(lockTime) ? (
      <Text style={styles.promoEnd}>
        {t(`${TEXTS}.promoEndsIn`)}
        <CountdownTimer endDate={lockTime} textStyle={styles.promoCountdown} />
      </Text>
    ) : (
      <Text style={styles.promoEnd}>{t(`${TEXTS}.promoTime`, {scheduled: lockTime})}</Text>
    )}
  </View>
);
