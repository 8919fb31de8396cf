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

export function DepositAmountErrorMessages({limits, validation}: Props) {
  const {isAmountBelowMin, isAmountAboveMax} = validation;
  const [fault, amount] = isAmountBelowMin ? ['underLimit', limits.min] : ['overLimit', limits.max];
  const isFaulty = isAmountBelowMin || isAmountAboveMax;
  const text = isFaulty ? t(`wallet.deposit.amount.error.${fault}`, {amount}) : '';
  useScreenReaderAnnouncement(text);
  if (!text) return null;
  return (
    <View role="alert" style={styles.error}>
      <WarningIcon width={scaledWidth(16)} color={COLORS.ERROR} />
      <Text style={styles.errorText}>{text}</Text>
    </View>
  );
}
