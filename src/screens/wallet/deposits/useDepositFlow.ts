import {PaymentMethod, PayPalErrors} from '@/constants/payments';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {openModalV2, showFailure, startAttempt, useNavigation, type DepositResult} from '@/navigation';
import {useVerification} from '@/screens/compliance/identity/useVerification';
import {useXpoint} from '@/screens/compliance/location/useXpoint';
import type {ChargedCard} from '@/services/PaymentService';
import {listEarlier} from '@/screens/shared/openPayments/notes';
import {useEarlierPayments, warnOfDoubt} from '@/screens/shared/openPayments/useEarlierPayments';
import type {PayPalOrder} from '@/services/records';
import {isSignedInAs, signedInUserId} from '@/store';
import {sleep, useFirstPress, useIsMounted, useOneAtATime, type Decimal} from '@/utils';

import {useMoneyline} from '../providers/useMoneyline';
import type {ChosenCard} from '../shared/SavedCreditCards';
import {payPalUnfinished, pendingDeposit, tellFailure, unknownMethod} from './outcomes';
import type {BankMethod, Deposit, DepositFailure, Ending, NewCardDeposit, PressedMethod} from './types';
import {useCharge, type BankAnswer} from './useCharge';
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

const askBank = (page: {method: BankMethod; html: string}) => {
  let mayBePaying = false;
  return new Promise<BankAnswer>(resolve =>
    openModalV2({
      screen: DEPOSIT_MODAL_MONEYLINE,
      inputs: {
        ...page,
        onSuccess: paymentIdentifier => resolve({state: 'complete', paymentIdentifier}),
        onError: () => resolve({state: 'error'}),
        onCancel: () => resolve({state: 'closed', mayBePaying}),
        onUse: isUsed => void (mayBePaying = isUsed),
      },
    }),
  );
};

/**
 * Everything between a press on the deposit screen and its end: who the player is, their own limit and their place are
 * checked, then the money is taken in the way they chose.
 */
export function useDepositFlow({amount, isAmountAboveUserLimit, selectedCard, onSuccess, onError}: Given) {
  const {pop, popBackHere, push} = useNavigation();
  const isHere = useIsMounted();
  const {locate} = useXpoint();
  const {chargeCard} = usePaymentCard();
  const {createPayPalOrder, capturePayPalOrder} = usePayPal();
  const {createDepositOrder} = useMoneyline();
  const {charge, chargeBank} = useCharge();
  const {findObstacle} = useEarlierPayments();

  const handleError = async ({error, exitDepositScreen = false}: DepositFailure = {}) => {
    if (error) tellFailure(error);
    onError?.(error);
    if (exitDepositScreen && isHere.current) await pop();
  };

  const conclude = async (ending: Ending) => {
    if (!ending) return;
    if (!('success' in ending)) return handleError(ending);
    onSuccess?.(ending.success);
    if (isHere.current) await pop();
  };

  const {oneAtATime, isBusy} = useOneAtATime();
  const makeDeposit = (
    paymentMethod: PaymentMethod,
    pay: (deposit: Deposit, xpointToken: string) => Promise<Ending>,
    isWarned = false,
  ): Promise<void> =>
    oneAtATime(async () => {
      const deposit = {amount, paymentMethod, playerId: signedInUserId(), earlier: listEarlier('deposit')};
      const obstacle = await findObstacle('deposit');
      if (!isWanted(deposit) || obstacle?.state === 'told') return;
      if (obstacle?.state === 'awaited') return handleError({error: pendingDeposit});
      if (obstacle?.state === 'doubt' && !isWarned) {
        return warnOfDoubt(obstacle.payment, () => void makeDeposit(paymentMethod, pay, true));
      }
      const ending = await locateAnd(deposit, xpointToken => pay(deposit, xpointToken));
      if (isSignedInAs(deposit.playerId)) await conclude(ending);
    });

  /** Who has closed the screen has taken the press back, and the next player never made it. */
  const isWanted = ({playerId}: Deposit) => isHere.current && isSignedInAs(playerId);

  const locateAnd = async (deposit: Deposit, goOn: (xpointToken: string) => Promise<Ending>) => {
    const xpointToken = await locate();
    if (!isWanted(deposit)) return undefined;
    if (xpointToken !== undefined) return goOn(xpointToken);
    return deposit.paymentMethod === PaymentMethod.MONEYLINE ? undefined : {};
  };

  const payByCard = (card: ChargedCard) =>
    makeDeposit(card.method, (deposit, xpointToken) =>
      charge(deposit, () => chargeCard({...card, amount: deposit.amount, xpointToken})),
    );

  const payByPayPal = () =>
    makeDeposit(PaymentMethod.PAYPAL, async (deposit, xpointToken) => {
      const {error, ...order} = await createPayPalOrder({amount: deposit.amount, xpointToken});
      if (!isWanted(deposit)) return undefined;
      if (error) return {error};
      if (!order.approvalURL) return {error: {errorCode: PayPalErrors.CREATE_ORDER_ERROR}};

      const answer = await askPayPal(order);
      if (!answer || 'failure' in answer) return answer?.failure;
      // The player may have been at PayPal's for long.
      const ending = await locateAnd(deposit, newToken =>
        charge(deposit, () => capturePayPalOrder({orderId: answer.orderId, xpointToken: newToken})),
      );
      return ending ?? {error: payPalUnfinished};
    });

  const payByBank = (method: BankMethod) =>
    makeDeposit(PaymentMethod.MONEYLINE, async (deposit, xpointToken) => {
      const {error, html} = await createDepositOrder({method, amount: deposit.amount, xpointToken});
      if (!isWanted(deposit)) return undefined;
      if (error) return {error};

      const ending = await chargeBank(
        deposit,
        () => askBank({method, html}),
        () => void push({name: PAYMENT_PROCESSING}),
      );
      if (ending && isHere.current) await popBackHere();
      return ending;
    });

  const pay = (method: PressedMethod) => {
    if (!isHere.current) return undefined;
    if (isAmountAboveUserLimit) {
      return showFailure(undefined, {i18nKey: 'wallet.deposit.amount.error.overUserLimit'});
    }
    switch (method) {
      case PaymentMethod.EXISTING_CARD: {
        if (!selectedCard) return handleError({error: unknownMethod});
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

  const firstPress = useFirstPress();
  const pressMethod = (method: PressedMethod) =>
    firstPress(() => {
      startAttempt();
      void verification(method);
    });

  /** For who has a new card's token and has proved who they are. */
  const checkLocationAndSubmitDeposit = ({cardToken, holderName}: NewCardDeposit) =>
    void payByCard({method: PaymentMethod.NEW_CARD, cardToken, holderName});

  return {isLoading: isBusy || isVerifying, pressMethod, checkLocationAndSubmitDeposit, handleError};
}
