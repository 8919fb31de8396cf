import {useRef, useState} from 'react';
import {View} from 'react-native';

import {ScrollView, SecondaryButton, Text} from '@/components';
import {t} from '@/i18n';
import {clearFailure, createTitledTopBar} from '@/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import {internalEventEmitter, useEmitterListener} from '@/realtime';
import {fetchExistingIds} from '@/screens/shared/pendingPayments/fetchRecords';
import {getPendingWithdrawal} from '@/screens/shared/pendingPayments/pendingPayments';
import {payOnce} from '@/screens/shared/pendingPayments/payOnce';
import {resolvePendingPayment} from '@/screens/shared/pendingPayments/resolvePendingPayment';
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

/** Shows the payout and the refunds of a withdrawal, and lets the player confirm or cancel it. */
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
  const throttleConfirm = useThrottledPress();
  const throttleCancel = useThrottledPress();
  /** The running action. Stays set after the withdrawal has ended, so both buttons remain disabled. */
  const [currentAction, setCurrentAction] = useState<'confirm' | 'cancel'>();
  /** Locks both buttons immediately. State updates would be too late for a quick second tap. */
  const isLocked = useRef(false);
  const [existingIds] = useState(() => fetchExistingIds('withdrawal'));
  const {withdrawalMethod} = payout;

  /** Runs one action at a time. Ignores further actions once the withdrawal has ended. */
  const runAction = async (name: 'confirm' | 'cancel', action: () => Promise<{hasEnded: boolean}>) => {
    if (isLocked.current) return;
    isLocked.current = true;
    // Close the banner about an unconfirmed withdrawal, because it doesn't close on its own.
    clearFailure();
    setCurrentAction(name);
    const {hasEnded} = await action();
    if (hasEnded) return;
    isLocked.current = false;
    setCurrentAction(undefined);
  };

  const confirm = async () => {
    let isCompleted = false;
    const payment = {
      kind: 'withdrawal' as const,
      withdrawalId: withdrawalRequestId,
      method: withdrawalMethod,
      amount: totalAmount.abs().toNumber(),
      playerId: getSignedInUserId(),
    };
    await payOnce(payment, {
      existingIds,
      delays: configService.getValue('defaults.settings.polling.transactions', [500, 1250]),
      send: async () => {
        const {error} = await withdrawalConfirm({withdrawalRequestId});
        if (error) throw error;
        return {lookup: {status: 'completed'}};
      },
      showOutcome: async outcome => {
        if (outcome.status !== 'completed') {
          await onError(outcome.status === 'failed' ? outcome.error : createUnconfirmedError());
          return;
        }
        isCompleted = true;
        await onSuccess(componentId);
        // If the player has logged out in the meantime, `useSettlePayment` logs the event at the next login.
        if (getPendingWithdrawal(withdrawalRequestId)?.reportedStatus !== 'inProgress') return;
        void googleAnalyticsService.logWithdrawal({method: withdrawalMethod});
      },
    });
    return {hasEnded: isCompleted};
  };

  const cancel = async () => {
    const {error} = await cancelWithdrawal(withdrawalRequestId);
    const unconfirmedPayment = getPendingWithdrawal(withdrawalRequestId);
    if (!unconfirmedPayment) {
      await onCancel(error);
    } else if (error) {
      // An earlier confirmation may have gone through, even if its response was lost.
      await onCancel(createUnconfirmedError());
    } else {
      resolvePendingPayment(unconfirmedPayment.id, {status: 'rejected'});
      await onCancel();
    }
    return {hasEnded: true};
  };

  useEmitterListener(internalEventEmitter, 'withdrawalMade', completedId => {
    if (completedId === withdrawalRequestId) void onCancel();
  });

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
            currentAction === 'confirm'
              ? 'wallet.withdrawals.transfers.processing'
              : 'wallet.withdrawals.confirm.confirmation',
          )}
          disabled={currentAction !== undefined}
          onPress={() => throttleConfirm(() => void runAction('confirm', confirm))}
        />
        <SecondaryButton
          text={t(
            currentAction === 'cancel'
              ? 'wallet.withdrawals.transfers.processing'
              : 'wallet.withdrawals.confirm.cancel',
          )}
          disabled={currentAction !== undefined}
          onPress={() => throttleCancel(() => void runAction('cancel', cancel))}
        />
      </View>
    </View>
  );
}
ConfirmWithdrawal.options = {
  topBar: {...createTitledTopBar({text: 'wallet.withdrawals.title'}), backButton: {visible: false}},
  bottomTabs: {visible: false},
  // Going back would leave the withdrawal request open on the server.
  dismissible: false,
};
