import {View} from 'react-native';

import {Text} from '@/components';
import {t} from '@/i18n';
import type {WithdrawalRefunds} from '@/services/records';
import {formatCurrency} from '@/utils';

import {getRefundRows, type Payout} from './refunds';
import {styles} from './withdrawals.styles';

export const RefundTable = (parts: Payout & WithdrawalRefunds) => (
  <View style={styles.table}>
    <View style={styles.tableHeader}>
      <Text style={styles.tableCaption}>{t('wallet.withdrawals.table.header.source')}</Text>
      <Text style={styles.tableCaption}>{t('wallet.withdrawals.table.header.amount')}</Text>
    </View>
    {getRefundRows(parts).map(({text, amount}, index) => (
      <View key={index} style={[styles.tableRow, index % 2 === 1 && styles.otherTableRow]}>
        <Text style={styles.source}>{text}</Text>
        <Text style={styles.sum}>{formatCurrency({value: amount})}</Text>
      </View>
    ))}
  </View>
);
