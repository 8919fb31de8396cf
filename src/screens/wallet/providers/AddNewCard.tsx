import {useRef, useState, type ComponentRef} from 'react';
import {Keyboard, View} from 'react-native';

import {createTitledTopBar, useIsScreenInView, useNavigation} from '@/navigation';
// The fields are a web page's, of which FormPage sees nothing.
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

/** Anything else has a title that names both. */
const titles: {
  [category: string]: 'wallet.paymentMethod.addCreditCard' | 'wallet.paymentMethod.addDebitCard';
} = {
  [PaymentMethodType.CREDIT_CARD]: 'wallet.paymentMethod.addCreditCard',
  [PaymentMethodType.DEBIT_CARD]: 'wallet.paymentMethod.addDebitCard',
};

type Props = {
  /** In cents. */
  depositAmount: Decimal;
  /** The key of the provider's card fields, and its environment. */
  paySafeToken?: string;
  paySafeEnv?: string;
  acceptedPaymentCardTypes?: OpenEnum<PaymentCardTypes>[];
  cardCategory: OpenEnum<PaymentMethodType>;
  handleError: (failure?: DepositFailure) => void;
  /** Goes on in the deposit screen: this one closes once the card is charged. */
  checkLocationAndSubmitDeposit: (payment: NewCardDeposit, closing: {onCharge: () => void}) => Promise<void>;
};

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
  /** The page hands out a token at every Enter. Only one may be charged. */
  const isOver = useRef(false);

  const closeKeyboard = () => {
    Keyboard.dismiss();
    form.current?.blur();
  };

  /** Nobody types a whole card again because the place wasn't found. */
  const reopen = () => {
    isOver.current = false;
    setIsTokenRequested(false);
    setIsProcessing(false);
  };

  const finish = async ({token, holderName, error}: CardTokenResult) => {
    if (isOver.current) return;
    isOver.current = true;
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
    if (!isCharged) reopen();
  };

  const {verification, isLoading} = useVerification({
    onSuccess: (result?: CardTokenResult) => {
      setIsProcessing(true);
      if (result) void finish(result);
      else setIsTokenRequested(true);
    },
  });
  const verify = (result?: CardTokenResult) => {
    closeKeyboard();
    void verification(result);
  };

  const takeToken = (result: CardTokenResult) => {
    if (isTokenRequested || !result.token) void finish(result);
    // Enter was pressed twice, and the first has opened the proof of identity.
    else if (isInView) verify(result);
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
      {/* A scroll view around it would keep the taps to itself. */}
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
            onTokenReturn={takeToken}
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
            onPress={() => verify()}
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
