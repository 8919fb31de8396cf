/*
 * Holds the amount of a deposit and connects the amount field, the saved cards and the payment
 * methods to the flow that submits it. The amount is validated on each render, and the result
 * decides whether the payment buttons are enabled. Saved cards and direct methods start the
 * deposit from here. Adding a card opens another screen instead, which receives the callbacks for
 * submitting and for errors as inputs.
 */
import {useState} from 'react';
import {View} from 'react-native';

import {LoadingSpinner, OnboardingInputHeader, TextWrapper} from '@/components';
import {PaymentMethod, PaySafeErrors} from '@/constants/payments';
import {NagAlertTypes} from '@/constants/presentation';
import {PaymentMethodType} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {t} from '@/i18n';
import {showFailure, showNagAlert, prepareForSubmit, useNavigation, type DepositResult} from '@/navigation';
import {FormFields} from '@/screens/shared/FormFields';
import {FormPage} from '@/screens/shared/FormPage';
import {useConfigService} from '@/services';
import {validateDeposits, type Decimal} from '@/utils';

import {PaymentMethodButton, TagTypes} from '../shared/PaymentMethodButton';
import {CardPaymentFlow, SavedCreditCards} from '../shared/SavedCreditCards';
import {DepositAmount} from './DepositAmount';
import {styles} from './DepositFunds.styles';
import {getDepositMethods, type DepositMethodOption} from './methods';
import {getInitialAmount, type DepositOptions} from './depositOptions';
import {Promotion} from './Promotion';
import type {CardCategory, DepositFailure} from './types';
import {useDepositFlow} from './useDepositFlow';
import {useSavedCards} from './useSavedCards';

type Props = {
  depositOptions: DepositOptions;
  /** Initial amount in cents. */
  customAmountOverride?: Decimal;
  onSuccess?: (result: DepositResult) => void;
  /** `error` is undefined if the player has already seen a message, for example from the location check. */
  onError?: (error: DepositFailure['error']) => void;
};

/** Lets the player choose an amount and a payment method, and starts the deposit. */
export function DepositForm({depositOptions, customAmountOverride, onSuccess, onError}: Props) {
  const {limits, userDepositLimit, presetAmounts, cardLimit, paysafe} = depositOptions;
  // Typed as unknown because nothing here checks the configured value. It goes to
  // `getInitialAmount` as it is.
  const configuredAmount = useConfigService().getValue<unknown>(
    'defaults.deposit.defaultDepositAmount',
    10000,
  );
  // The initializer runs on the first render only, so later changes to the options or the override
  // don't replace the amount that the player has entered.
  const [amount, setAmount] = useState(() =>
    getInitialAmount(depositOptions, {shortfall: customAmountOverride, configuredAmount}),
  );
  // Calculated during the render instead of being stored, so it can't differ from the current
  // amount.
  const validation = validateDeposits({depositAmount: amount, ...limits, userDepositLimit});
  const savedCards = useSavedCards(depositOptions.cards);
  const {cards, selectedCard} = savedCards;
  const {push} = useNavigation();
  const {
    isLoading,
    hasJustDeposited,
    startDeposit,
    runAfterPendingPaymentCheck,
    checkLocationAndSubmitDeposit,
    handleError,
  } = useDepositFlow({
    amount,
    isAmountAboveUserLimit: validation.isAmountAboveUserLimit,
    selectedCard,
    onSuccess,
    onError,
  });
  // `hasJustDeposited` keeps the payment buttons disabled even when nothing is loading. The amount
  // field doesn't use this flag: it is locked only while loading, so that the player can still
  // correct an invalid amount.
  const isDisabled = isLoading || hasJustDeposited || !validation.isValid;

  const addCard = (cardCategory: CardCategory) => {
    prepareForSubmit();
    // Checked first, so a player at the limit sees only the warning. With a limit of 5, the fifth
    // card can still be added while 4 are saved, but 5 saved cards stop here.
    if (cards.length >= cardLimit) {
      showNagAlert({
        type: NagAlertTypes.WARNING,
        i18nKey: 'wallet.paymentMethod.reachedCardLimit.content',
        additionalOptions: {cardLimit},
      });
      return;
    }
    const {paysafeToken, paysafeEnv, acceptedCards, acceptedDebitCards} = paysafe;
    // The card form takes both values as inputs, so if either is missing, the failure is shown and
    // the form isn't opened.
    if (!paysafeToken || !paysafeEnv) {
      showFailure({errorCode: PaySafeErrors.CLIENT_TOKEN_FAILURE});
      return;
    }

    // Selects the list of accepted cards below. Any category other than credit cards gets the
    // debit list.
    const isCredit = cardCategory === PaymentMethodType.CREDIT_CARD;
    // Passed on as a callback, because the form may open only after the check for pending
    // payments. Its inputs come from the render in which the button was pressed, so
    // `depositAmount` is the amount at that moment.
    const openCardForm = () =>
      void push({
        name: NAVIGATION_SCREENS.WALLET.ADD_NEW_CARD,
        inputs: {
          depositAmount: amount,
          paySafeToken: paysafeToken,
          paySafeEnv: paysafeEnv,
          acceptedPaymentCardTypes: isCredit ? acceptedCards : acceptedDebitCards,
          cardCategory,
          handleError,
          checkLocationAndSubmitDeposit,
        },
      });
    void runAfterPendingPaymentCheck(openCardForm);
  };

  // An action has either a `pay` or an `addCard` property, and the `in` check also narrows its
  // type. A third kind of action would need its own branch here.
  const handleMethodPress = ({action}: DepositMethodOption) => {
    if ('pay' in action) startDeposit(action.pay);
    else addCard(action.addCard);
  };

  const methods = getDepositMethods(depositOptions);
  // Either a method or a saved card is enough to show the form, and the section without entries is
  // left out. Only if both are missing does the message replace everything, including the amount
  // field. This return must stay below all hooks.
  if (!methods.length && !cards.length) {
    return <TextWrapper i18nKey="wallet.deposit.noMethods" textStyle={styles.noMethods} />;
  }

  return (
    <>
      <FormPage>
        <Promotion />
        <FormFields isLocked={isLoading} style={styles.content}>
          <DepositAmount
            amount={amount}
            onChange={setAmount}
            limits={limits}
            presetAmounts={presetAmounts}
            validation={validation}
          />
          {cards.length > 0 && (
            <View style={styles.section}>
              <OnboardingInputHeader text={t('wallet.paymentMethod.savedPaymentMethod')} />
              <SavedCreditCards
                paymentFlow={CardPaymentFlow.deposit}
                cards={cards}
                selectedCard={selectedCard}
                additionalCVVInputRequired={paysafe.additionalCVVInputRequired}
                disableCards={isDisabled}
                onCardSelect={savedCards.toggleCard}
                onAddCVV={savedCards.setCVV}
                onCardDelete={savedCards.deleteCard}
                handleDepositButtonPress={() => startDeposit(PaymentMethod.EXISTING_CARD)}
              />
            </View>
          )}
          {methods.length > 0 && (
            <View style={[styles.section, styles.methods]}>
              <OnboardingInputHeader text={t('wallet.paymentMethod.selectDepositMethod')} />
              {methods.map((method, i) => (
                <PaymentMethodButton
                  key={`paymentMethod:${i}`}
                  {...method}
                  tag={method.isFeatured ? TagTypes.popular : undefined}
                  disabled={isDisabled}
                  onPress={() => handleMethodPress(method)}
                />
              ))}
            </View>
          )}
        </FormFields>
      </FormPage>
      <LoadingSpinner loading={isLoading || savedCards.isDeleting} container={styles.loadingOverlay} />
    </>
  );
}
