/*
 * Shows a player's transactions as a list with a fixed header above it. `useTransactionHistory`
 * loads the pages and refetches them, and its result goes straight to `LongList`, which draws the
 * rows with `renderTransaction`. The screen keeps no state of its own.
 */
import {View} from 'react-native';

import {LongList, Text, TextWrapper} from '@/components';
import {createTitledTopBar} from '@/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import type {WalletTransaction} from '@/services/records';
import {formatCurrency, formatDateTime} from '@/utils';

import {styles} from './TransactionHistory.styles';
import {useTransactionHistory} from './useTransactionHistory';

/**
 * Indexes start at 0, so the second, fourth and sixth rows get the alternate background. `amount`
 * is in cents and keeps its sign.
 */
const renderTransaction = ({description, date, amount}: WalletTransaction, index: number) => (
  <View style={[styles.row, index % 2 === 1 && styles.alternateRow]}>
    <View style={styles.details}>
      <Text style={styles.description}>{description}</Text>
      <Text style={styles.date}>{formatDateTime(date, 'MM/DD/YY - hh:mmA')}</Text>
    </View>
    <Text style={styles.amount}>{formatCurrency({value: amount})}</Text>
  </View>
);

/** Lists the transactions of the signed-in player. Operators can pass another player's `userId`. */
export function TransactionHistory({userId}: ScreenProps & {userId?: string}) {
  // `refresh` is passed again as `onRefresh` below, because the spread only provides it under its
  // own name.
  const history = useTransactionHistory({userId});
  return (
    <View style={styles.screen}>
      <View style={styles.header}>
        <TextWrapper i18nKey="wallet.transactionHistory.table.description" textStyle={styles.columnTitle} />
        <TextWrapper i18nKey="wallet.transactionHistory.table.amount" textStyle={styles.columnTitle} />
      </View>
      <LongList {...history} reachesScreenBottom renderRow={renderTransaction} onRefresh={history.refresh} />
    </View>
  );
}
TransactionHistory.options = {
  topBar: createTitledTopBar({text: 'wallet.transactionHistory.title'}),
  bottomTabs: {visible: false},
};
