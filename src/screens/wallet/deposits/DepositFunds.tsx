import {useCallback, useEffect, useEffectEvent, useState} from 'react';
import {View} from 'react-native';

import {LoadingSpinner, OnboardingInputHeader, TextWrapper} from '@/components';
import {PaymentMethod, PaySafeErrors} from '@/constants/payments';
import {NagAlertTypes, PressableIconTypes} from '@/constants/presentation';
import {PaymentMethodType} from '@/constants/schema';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {t} from '@/i18n';
import {
  showFailure,
  showNagAlert,
  prepareForSubmit,
  createTitledTopBar,
  useNavigation,
  type DepositResult,
} from '@/navigation';
import type {NavigationOptions} from '@/platform/navigation/types';
import {internalEventEmitter, useEmitterListener} from '@/realtime';
import {FormFields} from '@/screens/shared/FormFields';
import {FormPage} from '@/screens/shared/FormPage';
import {useRefetchOnReconnect} from '@/screens/shared/useRefetchOnReconnect';
import {useRefetch} from '@/screens/shared/useRefetch';
import {useConfigService} from '@/services';
import {useRequestOrder, validateDeposits, type Decimal} from '@/utils';

import {PaymentMethodButton, TagTypes} from '../shared/PaymentMethodButton';
import {CardPaymentFlow, SavedCreditCards} from '../shared/SavedCreditCards';
import {DepositAmount} from './DepositAmount';
import {styles} from './DepositFunds.styles';
import {getDepositMethods, type DepositMethodOption} from './methods';
import {getInitialAmount, type DepositOptions} from './depositOptions';
import {Promotion} from './Promotion';
import type {CardCategory, DepositFailure} from './types';
import {useBootstrapDeposits} from './useBootstrapDeposits';
import {useDepositFlow} from './useDepositFlow';
import {useSavedCards} from './useSavedCards';

const {GENERAL, HELP_CENTER, WALLET} = NAVIGATION_SCREENS;

type Props = {
  /** Cents, selected in advance. */
  customAmountOverride?: Decimal;
  onSuccess?: (result: DepositResult) => void;
  /** Without an error where the player was told by others. */
  onError?: (error: DepositFailure['error']) => void;
};

/** Where every deposit starts and ends. */
export function DepositFunds(props: Props) {
  const {bootstrapDeposits} = useBootstrapDeposits();
  const {pop} = useNavigation();
  const [offer, setOffer] = useState<DepositOptions>();

  const begin = useRequestOrder();
  const read = useCallback(async () => {
    const turn = begin();
    const answer = await bootstrapDeposits();
    if (!answer.error && turn.accept()) setOffer(answer);
    return answer;
  }, [begin, bootstrapDeposits]);

  const giveUp = useEffectEvent((error: DepositFailure['error']) => {
    // Nothing was to be paid yet.
    showFailure(error);
    props.onError?.(error);
    void pop();
  });
  useEffect(() => {
    let isOpen = true;
    const load = async () => {
      const {error} = await read();
      if (error && isOpen) giveUp(error);
    };
    void load();
    return () => void (isOpen = false);
  }, [read]);

  // Cards and limits may have changed on another device, and the card form's token doesn't hold for ever.
  const {refetch} = useRefetch(read);
  useRefetchOnReconnect(() => void (offer && refetch()));
  // Who is held back by their own limit is led from here to where it can be raised.
  useEmitterListener(internalEventEmitter, 'ownLimitChanged', refetch);

  const onError: Props['onError'] = error => {
    // A card that was declined may have been saved all the same, and can't be added twice.
    void refetch();
    props.onError?.(error);
  };

  return (
    <View style={styles.screen}>
      {offer ? <Deposit {...props} onError={onError} offer={offer} /> : <LoadingSpinner loading />}
    </View>
  );
}
DepositFunds.options = {
  topBar: {
    ...createTitledTopBar({text: 'wallet.deposit.title'}),
    rightButtons: [
      {
        id: 'contact',
        component: {
          name: GENERAL.ICON_BUTTON,
          inputs: {iconName: PressableIconTypes.CONTACT_SUPPORT, screen: HELP_CENTER.CONTACT_SUPPORT},
        },
      },
    ],
  },
  bottomTabs: {visible: false},
} satisfies NavigationOptions;

function Deposit({offer, customAmountOverride, onSuccess, onError}: Props & {offer: DepositOptions}) {
  const {limits, userDepositLimit, pills, cardLimit, paysafe} = offer;
  const configured = useConfigService().getValue<unknown>('defaults.deposit.defaultDepositAmount', 10000);
  const [amount, setAmount] = useState(() =>
    getInitialAmount(offer, {override: customAmountOverride, configured}),
  );
  const validation = validateDeposits({depositAmount: amount, ...limits, userDepositLimit});
  const savedCards = useSavedCards(offer.cards);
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
  const isDisabled = isLoading || hasJustDeposited || !validation.isValid;

  const addCard = (cardCategory: CardCategory) => {
    prepareForSubmit();
    if (cards.length >= cardLimit) {
      return showNagAlert({
        type: NagAlertTypes.WARNING,
        i18nKey: 'wallet.paymentMethod.reachedCardLimit.content',
        additionalOptions: {cardLimit},
      });
    }
    if (!paysafe.paysafeToken || !paysafe.paysafeEnv)
      return showFailure({errorCode: PaySafeErrors.CLIENT_TOKEN_FAILURE});
    const isCredit = cardCategory === PaymentMethodType.CREDIT_CARD;
    const {paysafeToken, paysafeEnv, acceptedCards, acceptedDebitCards} = paysafe;
    const openForm = () =>
      void push({
        name: WALLET.ADD_NEW_CARD,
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
    void runAfterPendingPaymentCheck(openForm);
  };

  const choose = ({press}: DepositMethodOption) =>
    'pay' in press ? startDeposit(press.pay) : addCard(press.addCard);
  const methods = getDepositMethods(offer);
  if (!methods.length && !cards.length) {
    return <TextWrapper i18nKey="wallet.deposit.noMethods" textStyle={styles.note} />;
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
            pills={pills}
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
                onCardSelect={savedCards.select}
                onAddCVV={savedCards.addCVV}
                onCardDelete={savedCards.remove}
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
                  onPress={() => choose(method)}
                />
              ))}
            </View>
          )}
        </FormFields>
      </FormPage>
      <LoadingSpinner loading={isLoading || savedCards.isRemoving} container={styles.working} />
    </>
  );
}
