import {PaymentMethod, PayPalErrors} from '@/constants/payments';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {openModalV2, showFailure, prepareForSubmit, useNavigation, type DepositResult} from '@/navigation';
import {useHasJustChanged} from '@/platform/touchable/useHasJustChanged';
import {useVerification} from '@/screens/compliance/identity/useVerification';
import {useXpoint} from '@/screens/compliance/location/useXpoint';
import type {ChargedCard} from '@/services/PaymentService';
import {fetchExistingIds} from '@/screens/shared/pendingPayments/fetchRecords';
import {useDuplicatePaymentCheck} from '@/screens/shared/pendingPayments/useDuplicatePaymentCheck';
import type {PayPalOrder} from '@/services/records';
import {
  isSignedInAs,
  createPlayerGuard,
  selectHasDeposited,
  getSignedInUserId,
  store,
  useReduxSelector,
} from '@/store';
import {sleep, useThrottledPress, useRunIfNotBusy, type Decimal} from '@/utils';

import {useMoneyline} from '../providers/useMoneyline';
import type {ChosenCard} from '../shared/SavedCreditCards';
import {
  payPalNotCapturedError,
  payPalLocationError,
  showDepositError,
  invalidCardInputsError,
} from './depositErrors';
import type {
  BankMethod,
  Deposit,
  DepositOutcome,
  DepositFailure,
  NewCardDeposit,
  DepositScreenMethod,
} from './types';
import {useCharge, type BankPageResult} from './useCharge';
import {usePaymentCard} from './usePaymentCard';
import {usePayPal} from './usePayPal';

const {DEPOSIT_MODAL_MONEYLINE, PAYMENT_PROCESSING, PAYPAL} = NAVIGATION_SCREENS.WALLET;

type Given = {
  /** In cents. */
  amount: Decimal;
  isAmountAboveUserLimit: boolean;
  selectedCard?: ChosenCard;
  onSuccess?: (result: DepositResult) => void;
  onError?: (error: DepositFailure['error']) => void;
};

/** What came of a provider's page; nothing when the player has closed it. */
type Answer<Agreed> = Agreed | {failure: DepositFailure} | undefined;

/** Until then nobody can have reacted to a message, in milliseconds. */
const reactionTime = 1000;

/** Whoever presses while the last deposit turns out to have arrived doesn't know that yet, and would pay twice. */
function hasJustArrived() {
  const lastDeposit = selectHasDeposited(store.getState());
  return Boolean(lastDeposit && Math.abs(Date.now() - lastDeposit.getTime()) < reactionTime);
}

/** PayPal's page tells that it is closed before it tells what the player did there. */
const closing = 100;

const askPayPal = ({approvalURL, successURL, cancelURL}: PayPalOrder) =>
  new Promise<Answer<{orderId: string}>>(resolve =>
    openModalV2({
      screen: PAYPAL,
      inputs: {
        paypalAuthURI: approvalURL,
        successURL,
        cancelURL,
        onSuccess: resolve,
        onError: error => resolve({failure: {error}}),
        onCancel: () => void sleep(closing).then(() => resolve(undefined)),
      },
    }),
  );

type BankPage = {
  method: BankMethod;
  html: string;
  onMayBePayingChange: (mayBePaying: boolean) => void;
  onTryAgain: () => void;
};

const openBankPage = (page: BankPage) =>
  new Promise<BankPageResult>(resolve =>
    openModalV2({
      screen: DEPOSIT_MODAL_MONEYLINE,
      inputs: {
        ...page,
        onSuccess: paymentIdentifier => resolve({status: 'complete', paymentIdentifier}),
        onError: () => resolve({status: 'error'}),
        onCancel: () => resolve({status: 'closed'}),
      },
    }),
  );

/**
 * Everything between a press on the deposit screen and its end: who the player is, their own limit and their place are
 * checked, then the money is taken in the way they chose.
 */
export function useDepositFlow({amount, isAmountAboveUserLimit, selectedCard, onSuccess, onError}: Given) {
  const {isCurrentPage, isOpen, pop, popToThisScreen, push} = useNavigation();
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

  const conclude = async (ending: DepositOutcome) => {
    if (!('success' in ending)) return handleError(ending);
    onSuccess?.(ending.success);
    if (isOpen()) await pop();
  };
  const {charge, chargeViaBank} = useCharge(conclude);

  /** Who has closed the screen, or the form above it, has taken the press back, and the next player never made it. */
  const isWanted = ({playerId, isFromForm}: Deposit) =>
    isOpen() && (!isFromForm || !isCurrentPage()) && isSignedInAs(playerId);

  const {runIfNotBusy, isBusy} = useRunIfNotBusy();
  /** `pay` may answer that the player wants to begin `anew`. */
  const makeDeposit = async (
    paymentMethod: PaymentMethod,
    pay: (deposit: Deposit, xpointToken: string) => Promise<unknown>,
  ): Promise<void> => {
    const answer = await runIfNotBusy(async () => {
      if (hasJustArrived()) return undefined;
      const deposit = {
        amount,
        paymentMethod,
        isFromForm: !isCurrentPage(),
        playerId: getSignedInUserId(),
        earlier: fetchExistingIds('deposit'),
      };
      const isFree = await checkPendingPayments('deposit', () => void makeDeposit(paymentMethod, pay));
      if (!isFree || !isWanted(deposit)) return undefined;
      const xpointToken = await fetchLocationToken();
      if (!isWanted(deposit)) return undefined;
      if (xpointToken !== undefined) return pay(deposit, xpointToken);
      // The player has been told why.
      return paymentMethod === PaymentMethod.MONEYLINE ? undefined : conclude({});
    });
    if (answer === 'anew') await makeDeposit(paymentMethod, pay);
  };

  /** Asks about an earlier deposit before the player has typed a whole card for the next one. */
  const runAfterPendingPaymentCheck = (openForm: () => void) =>
    runIfNotBusy(async () => {
      const player = createPlayerGuard();
      const isFree = await checkPendingPayments('deposit', openForm);
      if (isFree && isOpen() && player.isSignedIn()) openForm();
    });

  const payByCard = (card: ChargedCard, onCharge?: () => void) =>
    makeDeposit(card.method, (deposit, xpointToken) => {
      onCharge?.();
      return charge(deposit, () => chargeCard({...card, amount: deposit.amount, xpointToken}));
    });

  const payByPayPal = () =>
    makeDeposit(PaymentMethod.PAYPAL, async (deposit, xpointToken) => {
      const {error, ...order} = await createPayPalOrder({amount: deposit.amount, xpointToken});
      if (!isWanted(deposit)) return;
      if (error) return conclude({error});
      if (!order.approvalURL) return conclude({error: {errorCode: PayPalErrors.CREATE_ORDER_ERROR}});

      const answer = await askPayPal(order);
      if (!isSignedInAs(deposit.playerId) || !answer) return;
      if ('failure' in answer) return conclude(answer.failure);
      // The player may have been at PayPal's for long.
      const newToken = await fetchLocationToken();
      if (!isSignedInAs(deposit.playerId)) return;
      if (!isOpen()) return conclude({error: payPalNotCapturedError});
      if (newToken === undefined) return conclude({error: payPalLocationError});
      await charge(deposit, () => capturePayPalOrder({orderId: answer.orderId, xpointToken: newToken}));
    });

  const payByBank = (method: BankMethod) =>
    makeDeposit(PaymentMethod.MONEYLINE, async (deposit, xpointToken) => {
      const {error, html} = await createDepositOrder({method, amount: deposit.amount, xpointToken});
      if (!isWanted(deposit)) return;
      if (error) return conclude({error});
      let answer: 'anew' | undefined;
      const onTryAgain = () => void (answer = 'anew');
      await chargeViaBank(
        deposit,
        onUse => openBankPage({method, html, onMayBePayingChange: onUse, onTryAgain}),
        {
          show: () => push({name: PAYMENT_PROCESSING}),
          hide: async () => isOpen() && popToThisScreen(),
        },
      );
      return answer;
    });

  const pay = (method: DepositScreenMethod) => {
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
  const {verification, isLoading: isVerifying} = useVerification({onSuccess: pay});

  const firstPress = useThrottledPress();
  const startDeposit = (method: DepositScreenMethod) =>
    firstPress(() => {
      prepareForSubmit();
      void verification(method);
    });

  /** For who has a new card's token and has proved who they are. Without a place the card isn't charged. */
  const checkLocationAndSubmitDeposit = (
    {cardToken, holderName}: NewCardDeposit,
    {onCharge}: {onCharge?: () => void} = {},
  ) => payByCard({method: PaymentMethod.NEW_CARD, cardToken, holderName}, onCharge);

  return {
    isLoading: isBusy || isVerifying,
    /** For that long no way to pay takes a press. Who has just logged in also learns of old deposits. */
    hasJustDeposited:
      useHasJustChanged(String(useReduxSelector(selectHasDeposited)), reactionTime) && hasJustArrived(),
    startDeposit,
    runAfterPendingPaymentCheck,
    checkLocationAndSubmitDeposit,
    handleError,
  };
}
