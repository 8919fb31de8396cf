import {useRef, useState, type ComponentRef} from 'react';
import {Keyboard, View} from 'react-native';

import {createTitledTopBar, useIsScreenInView, useNavigation} from '@/navigation';
// This screen needs its own scroll view, because FormPage can't scroll to fields inside a web page.
// oxlint-disable-next-line house/imports
import {DismissKeyboardView, PrimaryButton, ScrollView, Text} from '@/components';
import {PaymentMethod} from '@/constants/payments';
import {PaymentMethodType, type PaymentCardTypes} from '@/constants/schema';
import {t} from '@/i18n';
import {useVerification} from '@/operations';
import type {NavigationOptions} from '@/platform/navigation/types';
import type {OpenEnum} from '@/services/records';
import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';
import {toDecimal, type Decimal} from '@/utils';

import type {DepositFailure, NewCardDeposit} from '../deposits/types';
import {AcceptedCreditCards} from '../shared/cardBrands';
import {useScrollToWebField} from '../shared/useScrollToWebField';
import {PaySafeCardForm, type CardTokenResult} from './PaySafeCardForm';

const {styles} = createThemedStyles({
  base: {
    screen: {flex: 1, backgroundColor: COLORS.BASE_BACKGROUND},
    content: {flexGrow: 1},
    title: {
      ...Typography.BODY,
      marginVertical: scaledWidth(20),
      color: COLORS.SECONDARY_TEXT,
      textAlign: 'center',
    },
    cardTypes: {
      ...Typography.BODY,
      marginTop: scaledWidth(12),
      marginHorizontal: scaledWidth(32),
      textAlign: 'center',
    },
    button: {width: scaledWidth(311), alignSelf: 'center', marginVertical: scaledWidth(24)},
  },
});

/** Unknown categories use a generic title. */
const titles: {
  [category: string]: 'wallet.paymentMethod.addCreditCard' | 'wallet.paymentMethod.addDebitCard';
} = {
  [PaymentMethodType.CREDIT_CARD]: 'wallet.paymentMethod.addCreditCard',
  [PaymentMethodType.DEBIT_CARD]: 'wallet.paymentMethod.addDebitCard',
};

type Props = {
  /** In cents. */
  depositAmount: Decimal;
  /** API key for the payment provider's card fields. */
  paySafeToken?: string;
  paySafeEnv?: string;
  acceptedPaymentCardTypes?: OpenEnum<PaymentCardTypes>[];
  cardCategory: OpenEnum<PaymentMethodType>;
  handleError: (failure?: DepositFailure) => void;
  /** Checks the location, then charges the card. `onCharge` runs right before the charge and closes this screen. */
  checkLocationAndSubmitDeposit: (
    payment: NewCardDeposit,
    callbacks: {onCharge: () => void},
  ) => Promise<void>;
};

/**
 * Lets the player deposit with a new card. The button verifies the player's identity, and then requests a card token.
 * Pressing Enter reverses this order, because the web page requests the token itself.
 */
export function AddNewCard({
  depositAmount,
  paySafeToken,
  paySafeEnv,
  acceptedPaymentCardTypes = [],
  cardCategory,
  handleError,
  checkLocationAndSubmitDeposit,
}: Props) {
  const {pop} = useNavigation();
  const isInView = useIsScreenInView();
  const form = useRef<ComponentRef<typeof PaySafeCardForm>>(null);
  const [isValid, setIsValid] = useState(false);
  const [isProcessing, setIsProcessing] = useState(false);
  const [isTokenRequested, setIsTokenRequested] = useState(false);
  /** The page sends a new token each time the player presses Enter. Only the first one may be charged. */
  const hasTakenToken = useRef(false);

  const closeKeyboard = () => {
    Keyboard.dismiss();
    form.current?.blur();
  };

  const {verification, isLoading} = useVerification({
    onSuccess: (result?: CardTokenResult) => {
      setIsProcessing(true);
      if (result) void submitToken(result);
      else setIsTokenRequested(true);
    },
  });
  const verifyIdentity = (result?: CardTokenResult) => {
    closeKeyboard();
    void verification(result);
  };

  const handleTokenResult = (result: CardTokenResult) => {
    if (isTokenRequested || !result.token) return void submitToken(result);
    // Ignore the Enter key while identity verification is open.
    if (isInView) verifyIdentity(result);
  };

  const submitToken = async ({token, holderName, error}: CardTokenResult) => {
    if (hasTakenToken.current) return;
    hasTakenToken.current = true;
    if (!token) {
      handleError({error, exitDepositScreen: false});
      return void pop();
    }
    let isCharged = false;
    const onCharge = () => {
      isCharged = true;
      void pop();
    };
    const payment = {paymentMethod: PaymentMethod.NEW_CARD, cardToken: token, holderName};
    await checkLocationAndSubmitDeposit(payment, {onCharge});
    if (!isCharged) unlockForm();
  };

  /** Lets the player try again, for example after a failed location check. */
  const unlockForm = () => {
    hasTakenToken.current = false;
    setIsTokenRequested(false);
    setIsProcessing(false);
  };

  const {scrollViewRef, keyboardPadding, handleScrollViewLayout, handlePageLayout, scrollToFocusedField} =
    useScrollToWebField();

  return (
    <ScrollView
      ref={scrollViewRef}
      style={styles.screen}
      onLayout={handleScrollViewLayout}
      contentContainerStyle={[styles.content, keyboardPadding]}
    >
      {/* Must be inside the scroll view, which doesn't pass taps to its parents. */}
      <DismissKeyboardView onDismiss={closeKeyboard}>
        <View style={styles.content}>
          <Text accessibilityRole="header" style={styles.title}>
            {t(titles[cardCategory] ?? 'wallet.paymentMethod.addCard')}
          </Text>
          <AcceptedCreditCards acceptedCards={acceptedPaymentCardTypes} width={scaledWidth(70)} />
          {acceptedPaymentCardTypes.length > 0 && (
            <Text style={styles.cardTypes}>
              {t('wallet.paymentMethod.cardTypes', {acceptedCards: acceptedPaymentCardTypes})}
            </Text>
          )}
          <PaySafeCardForm
            ref={form}
            paySafeToken={paySafeToken}
            paySafeEnv={paySafeEnv}
            requestCardToken={isTokenRequested}
            isLocked={isProcessing}
            onInputValidation={setIsValid}
            onTokenReturn={handleTokenResult}
            onError={error => handleError({error, exitDepositScreen: false})}
            onLayout={handlePageLayout}
            onFocus={scrollToFocusedField}
          />
          <PrimaryButton
            text={
              isProcessing || isLoading
                ? t('wallet.paymentMethod.processing')
                : t('wallet.deposit.ccButtonAmount', {
                    depositAmount: toDecimal(depositAmount).div(100).toFixed(0),
                  })
            }
            onPress={() => verifyIdentity()}
            disabled={!isValid}
            style={styles.button}
          />
        </View>
      </DismissKeyboardView>
    </ScrollView>
  );
}
AddNewCard.options = {
  topBar: createTitledTopBar({text: 'wallet.deposit.title'}),
  bottomTabs: {visible: false},
} satisfies NavigationOptions;
