/*
 * Shows why a deposit amount is outside its limits and announces the same message to screen
 * readers. An empty message means that there is nothing to show.
 */
import {View} from 'react-native';

import {Text, useScreenReaderAnnouncement, WarningIcon} from '@/components';
import {t} from '@/i18n';
import type {AmountLimits} from '@/services/records';
import {COLORS, scaledWidth} from '@/theme';
import type {validateDeposits} from '@/utils';

import {styles} from './DepositFunds.styles';

type Props = {
  limits: AmountLimits;
  validation: Pick<ReturnType<typeof validateDeposits>, 'isAmountBelowMin' | 'isAmountAboveMax'>;
};

/**
 * Checks the minimum first, and returns an empty string if neither flag is set.
 */
function getErrorMessage({limits, validation}: Props) {
  if (validation.isAmountBelowMin) return t('wallet.deposit.amount.error.underLimit', {amount: limits.min});
  if (validation.isAmountAboveMax) return t('wallet.deposit.amount.error.overLimit', {amount: limits.max});
  return '';
}

export function DepositAmountErrorMessages(props: Props) {
  const message = getErrorMessage(props);
  // Has to stay above the early return, because hooks must run in the same order on every render.
  useScreenReaderAnnouncement(message);
  if (!message) return null;
  return (
    <View role="alert" style={styles.error}>
      <WarningIcon width={scaledWidth(16)} color={COLORS.ERROR} />
      <Text style={styles.errorText}>{message}</Text>
    </View>
  );
}
