/*
 * Offers the player's saved cards and submits the chosen one as the account for an existing
 * withdrawal. The selected card is held in local state, and nothing can be submitted without it.
 * Submitting and canceling lock each other out through a shared busy flag, which also shows the
 * spinner. Failures go back through the handlers that come with the withdrawal.
 */
import {useState} from 'react';
import {View} from 'react-native';

import {
  LoadingSpinner,
  OnboardingInputHeader,
  PrimaryButton,
  ScrollView,
  SecondaryButton,
} from '@/components';
import {WithdrawalMethods} from '@/constants/payments';
import type {PaymentMethodType} from '@/constants/schema';
import {t} from '@/i18n';
import {createTitledTopBar} from '@/navigation';
import type {WalletCard} from '@/services/records';
import type {Decimal} from '@/utils';

import {CardPaymentFlow, SavedCreditCards} from '../shared/SavedCreditCards';
import {AmountLine} from './AmountLine';
import type {WithdrawalInputs} from './types';
import {useSetWithdrawalAccount} from './useSetWithdrawalAccount';
import {styles} from './withdrawals.styles';

type Props = WithdrawalInputs & {
  withdrawalAmount: Decimal;
  method: PaymentMethodType;
  /**
   * The cards on offer. If the list is empty, nothing can be selected and canceling is the only
   * available action.
   */
  accounts: WalletCard[];
};

/** Lets the player select the saved debit card that receives the money. */
export function PaysafeWithdrawal({method, accounts, ...withdrawal}: Props) {
  const {submitAccount, cancelWithdrawal, isLoading} = useSetWithdrawalAccount(withdrawal);
  const [card, setCard] = useState<WalletCard>();
  // Tracked separately from the hook's `isLoading`. It isn't reset here, so the buttons stay
  // locked while `onCancel` takes the player away from this screen.
  const [isCanceling, setIsCanceling] = useState(false);

  // Pressing a card selects it, pressing another one replaces it, and pressing the selected card
  // again clears the selection. Cards are compared by `_id`, so a reloaded record of the same card
  // still counts as selected.
  const toggleCard = (pressedCard: WalletCard) => {
    const isSelected = pressedCard._id === card?._id;
    setCard(isSelected ? undefined : pressedCard);
  };

  const submit = async () => {
    if (!card) return;
    const error = await submitAccount({
      method: WithdrawalMethods.PAYSAFE,
      paymentMethodType: method,
      paymentMethodId: card._id,
      card,
    });
    // `submitAccount` resolves with an error instead of throwing it. The selection is kept, so the
    // player can try again.
    if (error) withdrawal.onError(error);
  };

  // Waits for the server before leaving, so that `onCancel` receives the error of a failed
  // cancellation and can show it. `onCancel` also runs after a successful cancellation, with no
  // error.
  const cancel = async () => {
    setIsCanceling(true);
    const {error} = await cancelWithdrawal(withdrawal.withdrawalRequestId);
    await withdrawal.onCancel(error);
  };

  const isBusy = isLoading || isCanceling;
  return (
    <View style={styles.screen}>
      <ScrollView>
        <AmountLine
          i18nKey="wallet.withdrawals.paysafe.debitCard.withdrawalAmount"
          amount={withdrawal.totalAmount}
        />
        <View style={styles.section}>
          <OnboardingInputHeader text={t('wallet.withdrawals.paysafe.debitCard.selectCard')} />
          <SavedCreditCards
            paymentFlow={CardPaymentFlow.withdrawal}
            cards={accounts}
            selectedCard={card}
            onCardSelect={toggleCard}
          />
        </View>
      </ScrollView>
      <View style={styles.bottomBar}>
        <PrimaryButton
          text={t('wallet.withdrawals.paysafe.debitCard.review')}
          disabled={!card || isBusy}
          onPress={() => void submit()}
        />
        <SecondaryButton
          text={t('wallet.withdrawals.paysafe.debitCard.cancel')}
          disabled={isBusy}
          onPress={() => void cancel()}
        />
      </View>
      <LoadingSpinner loading={isBusy} container={styles.loadingOverlay} />
    </View>
  );
}
PaysafeWithdrawal.options = {
  topBar: createTitledTopBar({text: 'wallet.withdrawals.paysafe.debitCard.title'}),
  bottomTabs: {visible: false},
};
