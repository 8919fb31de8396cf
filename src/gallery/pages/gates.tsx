/*
 * Shows three gallery examples, each of which puts a different check in front of a button's
 * action. The identity and location checks report success through a callback that raises a counter
 * on the page, while the funds check returns a result that decides whether a popup opens. The user
 * and the wallet balance are fetched once on mount.
 */
import {useEffect, useState} from 'react';

import {PrimaryButton, SecondaryButton, Text} from '@/components';
import {
  useCheckSufficientFunds,
  useFetchUser,
  useFetchWalletBalance,
  useVerification,
  useXpoint,
} from '@/operations';
import type {ScreenProps} from '@/platform/navigation/types';
import {getSignedInUserId} from '@/store';
import {Typography} from '@/theme';
import {Decimal} from '@/utils';

import {Example} from '../Example';

/**
 * Counted in cents: 100_00 is 10,000 cents, the $100 that the button below asks about.
 */
const entryFee = new Decimal(100_00);

/** Runs the checks that precede a payment, but charges nothing. Requires a signed-in player. */
export function Gates({componentId}: Pick<ScreenProps, 'componentId'>) {
  const [payments, setPayments] = useState(0);
  const {xpointCheck, isLoading: isLocating} = useXpoint();
  // This hook takes its callback at render time, whereas `xpointCheck` takes one per call. The
  // updater form counts from the latest state, so a callback kept from an earlier render still
  // adds exactly one.
  const {verification} = useVerification({onSuccess: () => setPayments(count => count + 1)});
  const {checkSufficientFunds, showInsufficientFundsPopUp} = useCheckSufficientFunds({componentId});

  const [deposits, setDeposits] = useState(0);
  const deposit = () => xpointCheck({onSuccess: () => setDeposits(count => count + 1)});

  const {fetchUser} = useFetchUser();
  const {fetchWalletBalance} = useFetchWalletBalance();
  useEffect(() => {
    // Without a signed-in player neither request is sent. The effect doesn't run again, so signing
    // in while the page stays mounted doesn't start them.
    if (!getSignedInUserId()) return;
    void fetchUser();
    void fetchWalletBalance();
    // `fetchUser` isn't a dependency, because it's a new function on each render.
    // oxlint-disable-next-line react/exhaustive-deps
  }, []);

  const checkFunds = async () => {
    const {error, sufficientFunds} = await checkSufficientFunds({amount: entryFee, includeBonusFunds: true});
    // A failed check says nothing about the balance, so the popup is limited to a check that
    // succeeded and found too little. With enough funds, nothing visible happens here.
    if (!error && !sufficientFunds) showInsufficientFundsPopUp({entryFee});
  };

  return (
    <>
      <Example name="Requires a verified identity">
        <PrimaryButton text="PAY" onPress={() => void verification()} />
        <Text style={Typography.BODY}>{`Paid ${payments} times`}</Text>
      </Example>
      <Example name="Requires an allowed location">
        <PrimaryButton text="DEPOSIT" disabled={isLocating} onPress={() => void deposit()} />
        <Text style={Typography.BODY}>{`Deposited ${deposits} times`}</Text>
      </Example>
      <Example name="Requires sufficient funds">
        <SecondaryButton text="HAVE I GOT $100?" onPress={() => void checkFunds()} />
      </Example>
    </>
  );
}
