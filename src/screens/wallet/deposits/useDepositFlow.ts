import {PaymentMethod, PayPalErrors} from '@/constants/payments';
import {showFailure, prepareForSubmit, useNavigation, type DepositResult} from '@/navigation';
import {useHasJustChanged} from '@/platform/touchable/useHasJustChanged';
import {useVerification} from '@/screens/compliance/identity/useVerification';
import {useXpoint} from '@/screens/compliance/location/useXpoint';
import type {ChargedCard} from '@/services/PaymentService';
import {fetchExistingIds} from '@/screens/shared/pendingPayments/fetchRecords';
import {useDuplicatePaymentCheck} from '@/screens/shared/pendingPayments/useDuplicatePaymentCheck';
import {
  isSignedInAs,
  createPlayerGuard,
  selectHasDeposited,
  getSignedInUserId,
  store,
  useReduxSelector,
} from '@/store';
import {useThrottledPress, useRunIfNotBusy, type Decimal} from '@/utils';

import {useMoneyline} from '../providers/useMoneyline';
import type {SelectedCard} from '../shared/SavedCreditCards';
import {
  payPalNotCapturedError,
  payPalLocationError,
  showDepositError,
  invalidCardInputsError,
} from './depositErrors';
import {openPayPalPage} from './openPayPalPage';
import type {BankMethod, Deposit, DepositFailure, NewCardDeposit, DepositScreenMethod} from './types';
import {useCharge} from './useCharge';
import {usePaymentCard} from './usePaymentCard';
import {usePayPal} from './usePayPal';

type Options = {
  /** In cents. */
  amount: Decimal;
  isAmountAboveUserLimit: boolean;
  selectedCard?: SelectedCard;
  onSuccess?: (result: DepositResult) => void;
  onError?: (error: DepositFailure['error']) => void;
};

/** How long players need to react to a message, in milliseconds. */
const reactionTime = 1000;

/** Returns true right after a deposit, when players may not have noticed the confirmation yet. */
function hasDepositJustArrived() {
  const lastDeposit = selectHasDeposited(store.getState());
  if (!lastDeposit) return false;
  return Math.abs(Date.now() - lastDeposit.getTime()) < reactionTime;
}

/**
 * Starts deposits and reports their outcome. Checks the player's identity, deposit limit, pending deposits, and
 * location before it charges the payment method.
 */
export function useDepositFlow({amount, isAmountAboveUserLimit, selectedCard, onSuccess, onError}: Options) {
  const {isCurrentPage, isOpen, pop} = useNavigation();
  const {fetchLocationToken} = useXpoint();
  const {chargeCard} = usePaymentCard();
  const {createPayPalOrder, capturePayPalOrder} = usePayPal();
  const {createDepositOrder} = useMoneyline();
  const {checkPendingPayments} = useDuplicatePaymentCheck();

  const handleError = async ({error, exitDepositScreen = false}: DepositFailure = {}) => {
    if (error) showDepositError(error);
    onError?.(error);
    if (exitDepositScreen && isOpen()) await pop();
  };

  const handleSuccess = async (result: DepositResult) => {
    onSuccess?.(result);
    if (isOpen()) await pop();
  };

  const {charge, chargeViaBank} = useCharge({handleSuccess, handleError});

  /** Returns false if the player has logged out or closed the screen where they started the deposit. */
  const isStillValid = ({playerId, isFromCardForm}: Deposit) => {
    if (!isOpen()) return false;
    const hasClosedCardForm = isFromCardForm && isCurrentPage();
    return !hasClosedCardForm && isSignedInAs(playerId);
  };

  /**
   * Runs the checks that all deposits need. Returns undefined if the player can't deposit now. `payAgain` is called if
   * they confirm the warning about a pending deposit.
   */
  const prepareDeposit = async (paymentMethod: PaymentMethod, payAgain: () => void) => {
    if (hasDepositJustArrived()) return undefined;
    const deposit = {
      amount,
      paymentMethod,
      isFromCardForm: !isCurrentPage(),
      playerId: getSignedInUserId(),
      existingIds: fetchExistingIds('deposit'),
    };
    const canPay = await checkPendingPayments('deposit', payAgain);
    if (!canPay || !isStillValid(deposit)) return undefined;

    const xpointToken = await fetchLocationToken();
    if (!isStillValid(deposit)) return undefined;
    if (xpointToken !== undefined) return {...deposit, xpointToken};

    // The location check has already shown an error, so don't pass one.
    if (paymentMethod !== PaymentMethod.MONEYLINE) await handleError();
    return undefined;
  };

  const {runIfNotBusy, isBusy} = useRunIfNotBusy();

  const payByCard = (card: ChargedCard, onCharge?: () => void): Promise<void> =>
    runIfNotBusy(async () => {
      const deposit = await prepareDeposit(card.method, () => void payByCard(card, onCharge));
      if (!deposit) return;
      onCharge?.();
      await charge(deposit, () => chargeCard({...card, amount, xpointToken: deposit.xpointToken}));
    });

  const payByPayPal = (): Promise<void> =>
    runIfNotBusy(async () => {
      const deposit = await prepareDeposit(PaymentMethod.PAYPAL, () => void payByPayPal());
      if (!deposit) return;
      const {error, ...order} = await createPayPalOrder({amount, xpointToken: deposit.xpointToken});
      if (!isStillValid(deposit)) return;
      if (error) return handleError({error});
      if (!order.approvalURL) return handleError({error: {errorCode: PayPalErrors.CREATE_ORDER_ERROR}});

      const approval = await openPayPalPage(order);
      if (!isSignedInAs(deposit.playerId) || approval.status === 'closed') return;
      if (approval.status === 'failed') return handleError({error: approval.error});

      // The first location token may have expired while the player was on PayPal's page.
      const newXpointToken = await fetchLocationToken();
      if (!isSignedInAs(deposit.playerId)) return;
      if (!isOpen()) return handleError({error: payPalNotCapturedError});
      if (newXpointToken === undefined) return handleError({error: payPalLocationError});
      await charge(deposit, () =>
        capturePayPalOrder({orderId: approval.orderId, xpointToken: newXpointToken}),
      );
    });

  const payByBank = async (method: BankMethod): Promise<void> => {
    let shouldRetry = false;
    await runIfNotBusy(async () => {
      const deposit = await prepareDeposit(PaymentMethod.MONEYLINE, () => void payByBank(method));
      if (!deposit) return;
      const {error, html} = await createDepositOrder({method, amount, xpointToken: deposit.xpointToken});
      if (!isStillValid(deposit)) return;
      if (error) return handleError({error});

      const onTryAgain = () => {
        shouldRetry = true;
      };
      await chargeViaBank(deposit, {method, html, onTryAgain});
    });
    if (shouldRetry) await payByBank(method);
  };

  const payWithMethod = (method: DepositScreenMethod) => {
    if (!isOpen()) return undefined;
    if (isAmountAboveUserLimit) {
      return showFailure(undefined, {i18nKey: 'wallet.deposit.amount.error.overUserLimit'});
    }
    switch (method) {
      case PaymentMethod.EXISTING_CARD: {
        if (!selectedCard) return handleError({error: invalidCardInputsError});
        const {_id: cardId, cvv} = selectedCard;
        return payByCard({method, cardId, cvv});
      }
      case PaymentMethod.PAYPAL:
        return payByPayPal();
      default:
        return payByBank(method);
    }
  };
  const {verification, isLoading: isVerifying} = useVerification({onSuccess: payWithMethod});

  const runThrottled = useThrottledPress();
  const startDeposit = (method: DepositScreenMethod) =>
    runThrottled(() => {
      prepareForSubmit();
      void verification(method);
    });

  /** Calls `openForm`. If an earlier deposit is still pending, the player must confirm a warning first. */
  const runAfterPendingPaymentCheck = (openForm: () => void) =>
    runIfNotBusy(async () => {
      const player = createPlayerGuard();
      const canPay = await checkPendingPayments('deposit', openForm);
      if (canPay && isOpen() && player.isSignedIn()) openForm();
    });

  /**
   * Charges a new card. The card form must verify the player's identity first. `onCharge` runs right before the charge.
   */
  const checkLocationAndSubmitDeposit = (
    {cardToken, holderName}: NewCardDeposit,
    {onCharge}: {onCharge?: () => void} = {},
  ) => payByCard({method: PaymentMethod.NEW_CARD, cardToken, holderName}, onCharge);

  // Logging in can also change `lastDeposit`, so `hasJustDeposited` checks its date too.
  const lastDeposit = useReduxSelector(selectHasDeposited);
  const hasLastDepositChanged = useHasJustChanged(String(lastDeposit), reactionTime);

  return {
    isLoading: isBusy || isVerifying,
    /** True for a second after a deposit is confirmed. Disable all payment methods during that time. */
    hasJustDeposited: hasLastDepositChanged && hasDepositJustArrived(),
    startDeposit,
    runAfterPendingPaymentCheck,
    checkLocationAndSubmitDeposit,
    handleError,
  };
}
