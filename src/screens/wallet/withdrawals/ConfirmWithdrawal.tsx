import {useCallback, useRef, useState} from 'react';
import {View} from 'react-native';

import {ScrollView, SecondaryButton, Text} from '@/components';
import {t} from '@/i18n';
import {clearFailure, titledTopBar} from '@/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import {internalEventEmitter, useEmitterListener} from '@/realtime';
import {fetchExistingIds} from '@/screens/shared/openPayments/lists';
import {endPayment, getPendingWithdrawal} from '@/screens/shared/openPayments/pendingPayments';
import {payOnce} from '@/screens/shared/openPayments/payOnce';
import {PayButton} from '@/screens/shared/PayButton';
import {useConfigService, useGoogleAnalyticsService} from '@/services';
import type {WithdrawalRefunds} from '@/services/records';
import {signedInUserId} from '@/store';
import {useFirstPress} from '@/utils';

import {AmountLine} from './AmountLine';
import {unconfirmed} from './outcomes';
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
  const firstConfirm = useFirstPress();
  const firstCancel = useFirstPress();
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
      playerId: signedInUserId(),
    };
    await payOnce(payment, {
      earlier,
      delays: configService.getValue('defaults.settings.polling.transactions', [500, 1250]),
      send: async () => {
        const {error} = await withdrawalConfirm({withdrawalRequestId});
        if (error) throw error;
        return {isMade: true};
      },
      tell: async ending => {
        isOver = ending.state === 'made';
        if (!isOver) {
          await onError(ending.state === 'unmade' ? ending.error : unconfirmed());
          return;
        }
        await onSuccess(componentId);
        // Who has logged out meanwhile hears of it once more, and then it counts.
        if (getPendingWithdrawal(withdrawalRequestId)?.belief !== 'waiting') return;
        void googleAnalyticsService.logWithdrawal({method: withdrawalMethod});
      },
    });
    return {isOver};
  };

  const cancel = async () => {
    const {error} = await cancelWithdrawal(withdrawalRequestId);
    // An earlier yes, whose answer got lost, may have come first.
    const unanswered = getPendingWithdrawal(withdrawalRequestId);
    if (unanswered && !error) endPayment(unanswered.id, {state: 'failed'});
    await onCancel(unanswered && error ? unconfirmed() : error);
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
  topBar: {...titledTopBar({text: 'wallet.withdrawals.title'}), backButton: {visible: false}},
  bottomTabs: {visible: false},
  // A way back would leave the request open that this page is about.
  dismissible: false,
};
