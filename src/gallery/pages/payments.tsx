/*
 * Starts payments with several providers and lists what their pages report. Bank, Venmo and PayPal
 * first pass a location check, whose token goes into the order, and then open a modal with the
 * data of that order. The card page is pushed after fetching its setup data, without a location
 * check before it. All of them report through handlers that append a line to the same list.
 */
import {useEffect, useState} from 'react';

import {PrimaryButton, Text} from '@/components';
import {PaymentMethod} from '@/constants/payments';
import {PaymentMethodType} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {openModalV2, useNavigation} from '@/navigation';
import {useBootstrapDeposits, useFetchUser, useMoneyline, usePayPal, useXpoint} from '@/operations';
import {getSignedInUserId} from '@/store';
import {Typography} from '@/theme';
import {Decimal} from '@/utils';

import {Example} from '../Example';

/**
 * Counted in cents, so 25_00 stands for $25.
 */
const amount = new Decimal(25_00);
const {WALLET} = NAVIGATION_SCREENS;

/**
 * Opens the payment providers' web pages and shows their results, but doesn't complete the payments. Requires a
 * signed-in player.
 */
export function Payments() {
  // Results are only appended and never reordered, so a result's index can serve as its key.
  const [results, setResults] = useState<string[]>([]);
  // Takes the label first and returns the handler. `JSON.stringify` returns `undefined` when there
  // is no value, hence the fallback: a bare cancel adds just the label, while the text `Declined`
  // adds `Failure "Declined"`, quotes included. The updater form keeps earlier lines when a
  // handler from an older render is called.
  const createResultHandler = (name: string) => (value?: unknown) =>
    setResults(previousResults => [...previousResults, `${name} ${JSON.stringify(value) ?? ''}`]);
  const resultHandlers = {
    onSuccess: createResultHandler('Success'),
    onCancel: createResultHandler('Closed'),
    onError: createResultHandler('Failure'),
  };

  const {fetchUser} = useFetchUser();
  useEffect(() => {
    if (getSignedInUserId()) void fetchUser();
  }, [fetchUser]);

  const {xpointCheck} = useXpoint();
  const {createDepositOrder} = useMoneyline();
  const {createPayPalOrder} = usePayPal();
  const {push} = useNavigation();

  // Serves both ACH and Venmo, which differ only in the `method` sent with the order and passed to
  // the modal.
  const openBank = (method: typeof PaymentMethod.ACH | typeof PaymentMethod.VENMO) =>
    xpointCheck({
      onSuccess: async ({xpointResult: {jwt}}) => {
        const {html, error} = await createDepositOrder({method, amount, xpointToken: jwt ?? ''});
        // A failed order has no page to show, so its message goes to the list and the modal stays
        // closed.
        if (error) createResultHandler('Failure')(error.message);
        else openModalV2({screen: WALLET.DEPOSIT_MODAL_MONEYLINE, inputs: {method, html, ...resultHandlers}});
      },
    });

  // Follows the same steps as `openBank`, but the order returns URLs instead of HTML. The modal
  // gets the approval page along with the success and cancel URLs.
  const openPayPal = () =>
    xpointCheck({
      onSuccess: async ({xpointResult: {jwt}}) => {
        const {approvalURL, successURL, cancelURL, error} = await createPayPalOrder({
          amount,
          xpointToken: jwt ?? '',
        });
        if (error) createResultHandler('Failure')(error.message);
        else
          openModalV2({
            screen: WALLET.PAYPAL,
            inputs: {paypalAuthURI: approvalURL, successURL, cancelURL, ...resultHandlers},
          });
      },
    });

  const {bootstrapDeposits} = useBootstrapDeposits();
  // The setup data may lack `paysafe`, in which case the page still opens, with its token,
  // environment and accepted cards undefined.
  const openCard = async (cardCategory: PaymentMethodType) => {
    const {paysafe} = await bootstrapDeposits();
    await push({
      name: WALLET.ADD_NEW_CARD,
      inputs: {
        depositAmount: amount,
        paySafeToken: paysafe?.paysafeToken,
        paySafeEnv: paysafe?.paysafeEnv,
        acceptedPaymentCardTypes: paysafe?.acceptedCards,
        cardCategory,
        handleError: createResultHandler('Failure'),
        // Stands in for the real submission: it lists the payment it was given and calls
        // `onCharge` at once, without locating the player or creating a deposit.
        checkLocationAndSubmitDeposit: async (payment, {onCharge}) => {
          createResultHandler('Card')(payment);
          onCharge();
        },
      },
    });
  };

  return (
    <Example name="Pages of payment providers">
      <PrimaryButton text="CARD" onPress={() => openCard(PaymentMethodType.CREDIT_CARD)} />
      <PrimaryButton text="PAYPAL" onPress={openPayPal} />
      <PrimaryButton text="BANK" onPress={() => openBank(PaymentMethod.ACH)} />
      <PrimaryButton text="VENMO" onPress={() => openBank(PaymentMethod.VENMO)} />
      <PrimaryButton text="PROCESSING" onPress={() => push({name: WALLET.PAYMENT_PROCESSING})} />
      {results.map((text, i) => (
        // oxlint-disable-next-line react/no-array-index-key
        <Text key={i} style={Typography.BODY}>
          {text}
        </Text>
      ))}
    </Example>
  );
}
