import {View} from 'react-native';

import {Text, WarningIcon} from '@/components';
import {t} from '@/i18n';
import type {AmountLimits} from '@/services/records';
import {COLORS, scaledWidth} from '@/theme';
import type {validateDeposits} from '@/utils';

import {themedStyles} from './DepositFunds.styles';

const {styles} = themedStyles;

type Props = {
  limits: AmountLimits;
  validation: Pick<ReturnType<typeof validateDeposits>, 'isAmountBelowMin' | 'isAmountAboveMax'>;
};

export function DepositAmountErrorMessages({limits, validation}: Props) {
  const {isAmountBelowMin, isAmountAboveMax} = validation;
  if (!isAmountBelowMin && !isAmountAboveMax) return null;
  const [fault, amount] = isAmountBelowMin ? ['underLimit', limits.min] : ['overLimit', limits.max];
  return (
    <View role="alert" style={styles.error}>
      <WarningIcon width={scaledWidth(16)} color={COLORS.ERROR} />
      <Text style={styles.errorText}>{t(`wallet.deposit.amount.error.${fault}`, {amount})}</Text>
    </View>
  );
}
