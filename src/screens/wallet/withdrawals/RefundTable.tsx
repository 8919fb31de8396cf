import {View} from 'react-native';

import {Text} from '@/components';
import {t} from '@/i18n';
import type {WithdrawalRefunds} from '@/services/records';
import {formatCurrency} from '@/utils';

import {getRefundRows, type Payout} from './refunds';
import {styles} from './withdrawals.styles';

/** Lists the recipients of a withdrawal and how much each one receives. */
export const RefundTable = (amounts: Payout & WithdrawalRefunds) => (
  <View style={styles.table}>
    <View style={styles.tableHeader}>
      <Text style={styles.columnTitle}>{t('wallet.withdrawals.table.header.source')}</Text>
      <Text style={styles.columnTitle}>{t('wallet.withdrawals.table.header.amount')}</Text>
    </View>
    {getRefundRows(amounts).map(({text, amount}, index) => (
      <View key={index} style={[styles.tableRow, index % 2 === 1 && styles.alternateTableRow]}>
        <Text style={styles.recipient}>{text}</Text>
        <Text style={styles.rowAmount}>{formatCurrency({value: amount})}</Text>
      </View>
    ))}
  </View>
);
