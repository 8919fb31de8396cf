import {GAEvents} from '@/constants/analytics';
import {ButtonTypes} from '@/constants/presentation';
import {goToDeposits, showPopup} from '@/navigation';
import {useGoogleAnalyticsService, useWalletService} from '@/services';
import {selectUserBalance, getSignedInUserId, store} from '@/store';
import {useOperation, type Decimal} from '@/utils';

type FundsCheck = {
  userId?: string;
  /** In cents. */
  amount: Decimal | number;
  includeBonusFunds: boolean;
};

type EntryFee = {
  /** In cents. Used to prefill the deposit screen with the missing amount. */
  entryFee?: Decimal;
};

/** Returns the entry fee minus the current balance, in cents. Ignores `bonusBalance`. */
const getMissingAmount = ({entryFee}: EntryFee) =>
  entryFee?.minus(selectUserBalance(store.getState())?.currentBalance ?? 0);

/**
 * Returns functions that check the player's funds and show popups that offer a deposit. The deposit screen opens on top
 * of the screen with the ID `componentId`.
 */
export function useCheckSufficientFunds({componentId}: {componentId?: string} = {}) {
  const walletService = useWalletService();
  const googleAnalyticsService = useGoogleAnalyticsService();
  const {checkSufficientFunds} = useOperation({
    checkSufficientFunds: ({userId = getSignedInUserId(), ...check}: FundsCheck) =>
      walletService.checkSufficientFunds({userId, ...check}),
  });

  const showInsufficientFundsPopUp = (fee: EntryFee) => {
    const customAmountOverride = getMissingAmount(fee);
    showPopup({
      title: {i18nKey: 'pickSelection.review.insufficientFunds.title'},
      content: {i18nKey: 'pickSelection.review.insufficientFunds.content'},
      buttons: [
        {
          type: ButtonTypes.SECONDARY,
          text: {i18nKey: 'pickSelection.review.insufficientFunds.cancelButton'},
          onPress: () => void googleAnalyticsService.logEvent(GAEvents.INSUFFICIENT_FUNDS_CANCEL),
        },
        {
          type: ButtonTypes.PRIMARY,
          text: {i18nKey: 'pickSelection.review.insufficientFunds.acceptButton'},
          onPress: () => {
            goToDeposits({componentId, customAmountOverride});
            void googleAnalyticsService.logEvent(GAEvents.INSUFFICIENT_FUNDS_ADD_FUNDS);
          },
        },
      ],
    });
  };

  /**
   * Shows the popup for players who can't afford another spin. Calls `showReSpinDrawer` when they cancel, and after a
   * successful deposit.
   */
  const showSpinAgainInsufficientFundsPopUp = ({
    editEntryAmount,
    showReSpinDrawer,
    ...fee
  }: EntryFee & {editEntryAmount: () => void; showReSpinDrawer: () => void}) => {
    const customAmountOverride = getMissingAmount(fee);
    showPopup({
      title: {i18nKey: 'wheels.reSpin.insufficientFunds.title'},
      content: {i18nKey: 'wheels.reSpin.insufficientFunds.content'},
      buttons: [
        {
          type: ButtonTypes.SECONDARY,
          text: {i18nKey: 'wheels.reSpin.insufficientFunds.cancelButton'},
          onPress: () => {
            void googleAnalyticsService.logEvent(GAEvents.INSUFFICIENT_FUNDS_CANCEL);
            showReSpinDrawer();
          },
        },
        {
          type: ButtonTypes.PRIMARY,
          text: {i18nKey: 'wheels.reSpin.insufficientFunds.editEntryAmount'},
          onPress: () => {
            void googleAnalyticsService.logEvent(GAEvents.INSUFFICIENT_FUNDS_EDIT_ENTRY);
            editEntryAmount();
          },
        },
        {
          type: ButtonTypes.PRIMARY,
          text: {i18nKey: 'wheels.reSpin.insufficientFunds.addMoreFunds'},
          onPress: () => {
            goToDeposits({componentId, customAmountOverride, onSuccess: () => showReSpinDrawer()});
            void googleAnalyticsService.logEvent(GAEvents.INSUFFICIENT_FUNDS_ADD_FUNDS);
          },
        },
      ],
    });
  };

  return {checkSufficientFunds, showInsufficientFundsPopUp, showSpinAgainInsufficientFundsPopUp};
}
