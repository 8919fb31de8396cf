import {View} from 'react-native';

import {LoadingSpinner, Text} from '@/components';
import {t} from '@/i18n';
import type {NavigationOptions} from '@/platform/navigation/types';
import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';

import {UserProfileBanner} from './UserProfileBanner';

/** Shown until the wallet knows of a payment that its provider has taken. Whoever opens it closes it. */
export const PaymentProcessing = () => (
  <View style={styles.screen}>
    <UserProfileBanner />
    <View style={styles.half}>
      <LoadingSpinner loading indicator={styles.spinner} />
    </View>
    <View style={[styles.half, styles.texts]}>
      <Text accessibilityRole="header" style={styles.title}>
        {t('wallet.paymentProcessing.almostThere')}
      </Text>
      <Text style={styles.text}>{t('wallet.paymentProcessing.pleaseWait')}</Text>
    </View>
  </View>
);
PaymentProcessing.options = {
  topBar: {backButton: {visible: false}},
  bottomTabs: {visible: false},
  // The player has paid: leaving would take the outcome from sight.
  dismissible: false,
} satisfies NavigationOptions;

// Black in every edition, so the texts are light in every edition.
const {styles} = createThemedStyles({
  base: {
    screen: {flex: 1, backgroundColor: COLORS.BLACK},
    half: {flex: 1},
    spinner: {transform: [{scale: 2}]},
    texts: {alignItems: 'center', gap: scaledWidth(8), paddingHorizontal: scaledWidth(32)},
    title: {...Typography.LARGE_TITLE, color: COLORS.WHITE},
    text: {...Typography.BODY, color: COLORS.WHITE, textAlign: 'center'},
  },
});
