import {useCallback, useRef, useState} from 'react';
import {View} from 'react-native';

import {ScrollView, SecondaryButton, Text} from '@/components';
import {t} from '@/i18n';
import {clearFailure, createTitledTopBar} from '@/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import {internalEventEmitter, useEmitterListener} from '@/realtime';
import {fetchExistingIds} from '@/screens/shared/pendingPayments/fetchRecords';
import {resolvePendingPayment, getPendingWithdrawal} from '@/screens/shared/pendingPayments/pendingPayments';
import {payOnce} from '@/screens/shared/pendingPayments/payOnce';
import {PayButton} from '@/screens/shared/PayButton';
import {useConfigService, useGoogleAnalyticsService} from '@/services';
import type {WithdrawalRefunds} from '@/services/records';
import {getSignedInUserId} from '@/store';
import {useThrottledPress} from '@/utils';

import {AmountLine} from './AmountLine';
import {createUnconfirmedError} from './withdrawalErrors';
import type {Payout} from './refunds';
import {RefundTable} from './RefundTable';
import type {WithdrawalInputs} from './types';
import {useWithdrawal} from './useWithdrawal';
import {styles} from './withdrawals.styles';

type Props = ScreenProps & WithdrawalInputs & Payout & {refunds?: WithdrawalRefunds};

/** The last look at a withdrawal, which ends with the player's yes or no. */
export function ConfirmWithdrawal({
  componentId,
  withdrawalRequestId,
  totalAmount,
  refunds,
  onSuccess,
  onError,
  onCancel,
  ...payout
}: Props) {
  const {withdrawalConfirm, cancelWithdrawal} = useWithdrawal();
  const configService = useConfigService();
  const googleAnalyticsService = useGoogleAnalyticsService();
  const firstConfirm = useThrottledPress();
  const firstCancel = useThrottledPress();
  const [stage, setStage] = useState<'open' | 'confirming' | 'cancelling'>('open');
  /** Known at once: the other button may be pressed before it is drawn as disabled. */
  const isAnswered = useRef(false);
  const [earlier] = useState(() => fetchExistingIds('withdrawal'));
  const {withdrawalMethod} = payout;

  /** One of the two buttons; `isOver` when the page has nothing left to ask. */
  const answer = async (next: 'confirming' | 'cancelling', carryOut: () => Promise<{isOver: boolean}>) => {
    if (isAnswered.current) return;
    isAnswered.current = true;
    // What nobody knew of the answer before.
    clearFailure();
    setStage(next);
    const {isOver} = await carryOut();
    isAnswered.current = isOver;
    if (!isOver) setStage('open');
  };

  const confirm = async () => {
    let isOver = false;
    const payment = {
      kind: 'withdrawal' as const,
      withdrawalId: withdrawalRequestId,
      method: withdrawalMethod,
      amount: totalAmount.abs().toNumber(),
      playerId: getSignedInUserId(),
    };
    await payOnce(payment, {
      existingIds: earlier,
      delays: configService.getValue('defaults.settings.polling.transactions', [500, 1250]),
      send: async () => {
        const {error} = await withdrawalConfirm({withdrawalRequestId});
        if (error) throw error;
        return {isCompleted: true};
      },
      showOutcome: async ending => {
        isOver = ending.status === 'completed';
        if (!isOver) {
          await onError(ending.status === 'failed' ? ending.error : createUnconfirmedError());
          return;
        }
        await onSuccess(componentId);
        // Who has logged out meanwhile hears of it once more, and then it counts.
        if (getPendingWithdrawal(withdrawalRequestId)?.reportedStatus !== 'inProgress') return;
        void googleAnalyticsService.logWithdrawal({method: withdrawalMethod});
      },
    });
    return {isOver};
  };

  const cancel = async () => {
    const {error} = await cancelWithdrawal(withdrawalRequestId);
    // An earlier yes, whose answer got lost, may have come first.
    const unanswered = getPendingWithdrawal(withdrawalRequestId);
    if (unanswered && !error) resolvePendingPayment(unanswered.id, {status: 'rejected'});
    await onCancel(unanswered && error ? createUnconfirmedError() : error);
    return {isOver: true};
  };

  const closeIfMade = useCallback(
    (withdrawalId: string) => void (withdrawalId === withdrawalRequestId && onCancel()),
    [withdrawalRequestId, onCancel],
  );
  useEmitterListener(internalEventEmitter, 'withdrawalMade', closeIfMade);

  return (
    <View style={styles.screen}>
      <ScrollView>
        <AmountLine i18nKey="wallet.withdrawals.confirm.amount" amount={totalAmount} />
        <RefundTable {...payout} {...refunds} />
        <Text style={styles.note}>{t('wallet.withdrawals.originalSourceRefundCopy')}</Text>
      </ScrollView>
      <View style={styles.bottomBar}>
        <PayButton
          text={t(
            stage === 'confirming'
              ? 'wallet.withdrawals.transfers.processing'
              : 'wallet.withdrawals.confirm.confirmation',
          )}
          disabled={stage !== 'open'}
          onPress={() => firstConfirm(() => void answer('confirming', confirm))}
        />
        <SecondaryButton
          text={t(
            stage === 'cancelling'
              ? 'wallet.withdrawals.transfers.processing'
              : 'wallet.withdrawals.confirm.cancel',
          )}
          disabled={stage !== 'open'}
          onPress={() => firstCancel(() => void answer('cancelling', cancel))}
        />
      </View>
    </View>
  );
}
ConfirmWithdrawal.options = {
  topBar: {...createTitledTopBar({text: 'wallet.withdrawals.title'}), backButton: {visible: false}},
  bottomTabs: {visible: false},
  // A way back would leave the request open that this page is about.
  dismissible: false,
};
