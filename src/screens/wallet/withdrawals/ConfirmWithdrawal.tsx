import {useRef, useState} from 'react';
import {View} from 'react-native';

import {PrimaryButton, ScrollView, SecondaryButton, Text} from '@/components';
import {t} from '@/i18n';
import {startAttempt, titledTopBar} from '@/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import type {WithdrawalRefunds} from '@/services/records';
import {errorOf, useFirstPress} from '@/utils';

import {AmountLine} from './AmountLine';
import type {Payout} from './refunds';
import {RefundTable} from './RefundTable';
import type {WithdrawalInputs} from './types';
import {useNotedWithdrawal} from './useNotedWithdrawal';
import {useWithdrawal} from './useWithdrawal';
import {themedStyles} from './withdrawals.styles';

const {styles} = themedStyles;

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
  const {note, end, answerTo, hasPaid, isInDoubt} = useNotedWithdrawal({
    totalAmount,
    method: payout.withdrawalMethod,
  });
  const firstConfirm = useFirstPress();
  const firstCancel = useFirstPress();
  const [stage, setStage] = useState<'open' | 'confirming' | 'cancelling'>('open');
  /** Known at once: the other button may be pressed before it is drawn as disabled. */
  const isAnswered = useRef(false);

  const confirm = async () => {
    if (isAnswered.current) return;
    isAnswered.current = true;
    startAttempt();
    setStage('confirming');
    if (!(await note())) return;
    const {error} = await withdrawalConfirm({
      withdrawalMethod: payout.withdrawalMethod,
      withdrawalRequestId,
      answerTo,
      hasPaid,
    });
    if (!error) end('made');
    isAnswered.current = !error;
    if (error) setStage('open');
    await (error ? onError(error) : onSuccess(componentId));
  };

  const cancel = async () => {
    if (isAnswered.current) return;
    isAnswered.current = true;
    startAttempt();
    setStage('cancelling');
    const {error} = await cancelWithdrawal(withdrawalRequestId);
    // An earlier yes, whose answer got lost, may have come first.
    const verdict = error && isInDoubt() && (await hasPaid(error).catch(errorOf));
    if (!error || verdict === true) end(error ? 'made' : 'failed');
    await (verdict === true ? onSuccess(componentId) : onCancel(verdict || error));
  };

  return (
    <View style={styles.screen}>
      <ScrollView>
        <AmountLine i18nKey="wallet.withdrawals.confirm.amount" amount={totalAmount} />
        <RefundTable {...payout} {...refunds} />
        <Text style={styles.note}>{t('wallet.withdrawals.originalSourceRefundCopy')}</Text>
      </ScrollView>
      <View style={styles.bottomBar}>
        <PrimaryButton
          text={t(
            stage === 'confirming'
              ? 'wallet.withdrawals.transfers.processing'
              : 'wallet.withdrawals.confirm.confirmation',
          )}
          disabled={stage !== 'open'}
          onPress={() => firstConfirm(() => void confirm())}
        />
        <SecondaryButton
          text={t(
            stage === 'cancelling'
              ? 'wallet.withdrawals.transfers.processing'
              : 'wallet.withdrawals.confirm.cancel',
          )}
          disabled={stage !== 'open'}
          onPress={() => firstCancel(() => void cancel())}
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
