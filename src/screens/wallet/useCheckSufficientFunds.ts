import {GAEvents} from '@/constants/analytics';
import {ButtonTypes} from '@/constants/presentation';
import {goToDeposits, showPopup} from '@/navigation';
import {useGoogleAnalyticsService, useWalletService} from '@/services';
import {selectUserBalance, getSignedInUserId, store} from '@/store';
import {useOperation, type Decimal} from '@/utils';

type Check = {
  userId?: string;
  /** In cents. */
  amount: Decimal | number;
  includeBonusFunds: boolean;
};

/** In cents. */
type Fee = {entryFee?: Decimal};

/** What the deposit screen starts with. Bonus money doesn't make it smaller. */
const shortfall = ({entryFee}: Fee) =>
  entryFee?.minus(selectUserBalance(store.getState())?.currentBalance ?? 0);

/**
 * Asks whether there is enough money before any of it is taken, and offers a deposit where there isn't. A check that
 * failed says nothing about the money. The deposit screen opens above the screen that is named.
 */
export function useCheckSufficientFunds({componentId}: {componentId?: string} = {}) {
  const walletService = useWalletService();
  const googleAnalyticsService = useGoogleAnalyticsService();
  const {checkSufficientFunds} = useOperation({
    checkSufficientFunds: ({userId = getSignedInUserId(), ...check}: Check) =>
      walletService.checkSufficientFunds({userId, ...check}),
  });

  const showInsufficientFundsPopUp = (fee: Fee) => {
    const customAmountOverride = shortfall(fee);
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

  /** The wheel's: a player who has the money after all finds the drawer open again. */
  const showSpinAgainInsufficientFundsPopUp = ({
    editEntryAmount,
    showReSpinDrawer,
    ...fee
  }: Fee & {editEntryAmount: () => void; showReSpinDrawer: () => void}) => {
    const customAmountOverride = shortfall(fee);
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
