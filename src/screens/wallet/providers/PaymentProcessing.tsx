import {View} from 'react-native';

import {LoadingSpinner, Text} from '@/components';
import {t} from '@/i18n';
import type {NavigationOptions} from '@/platform/navigation/types';
import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';

import {UserProfileBanner} from './UserProfileBanner';

/** Shown while an accepted payment is being processed. The caller must close this screen. */
export const PaymentProcessing = () => (
  <View style={styles.screen}>
    <UserProfileBanner />
    <View style={styles.half}>
      <LoadingSpinner loading indicator={styles.spinner} />
    </View>
    <View style={[styles.half, styles.message]}>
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
  // The player has already paid and must see the outcome.
  dismissible: false,
} satisfies NavigationOptions;

// The background is black in all editions, so the text is always white.
const {styles} = createThemedStyles({
  base: {
    screen: {flex: 1, backgroundColor: COLORS.BLACK},
    half: {flex: 1},
    spinner: {transform: [{scale: 2}]},
    message: {alignItems: 'center', gap: scaledWidth(8), paddingHorizontal: scaledWidth(32)},
    title: {...Typography.LARGE_TITLE, color: COLORS.WHITE},
    text: {...Typography.BODY, color: COLORS.WHITE, textAlign: 'center'},
  },
});
