import {useRef, useState} from 'react';
import {View} from 'react-native';

import {LoadingSpinner, ProviderPage, ScrollView, Text} from '@/components';
import {ContentTypes} from '@/constants/remoteConfig';
import {PaymentMethodType} from '@/constants/schema';
import {t} from '@/i18n';
import {createTitledTopBar, useNavigation} from '@/navigation';
import type {WebViewHandle} from '@/platform/webView/types';
import {useConfigService} from '@/services';
import {parseUrl, parsePageMessage, useDebouncedCallback, type Decimal, type OperationError} from '@/utils';

import {useScrollToWebField} from '../shared/useScrollToWebField';
import {AmountLine} from './AmountLine';
import {measureScript, payoutPageScript} from './payoutPage';
import type {WithdrawalInputs} from './types';
import {useSetWithdrawalAccount} from './useSetWithdrawalAccount';
import {styles} from './withdrawals.styles';

/** In points. Used until the payout page reports its height. */
const initialHeight = 300;
/** In points. Added below the content of the payout page. */
const bottomPadding = 60;

/** Returns the height of the payout page. `setContentHeight` is debounced, because the page reports every change. */
function usePageHeight() {
  const [height, setHeight] = useState(initialHeight);
  const latestHeight = useRef(initialHeight);
  const updateHeight = useDebouncedCallback(() => setHeight(latestHeight.current), 250, 1000);

  const setContentHeight = (contentHeight: number) => {
    latestHeight.current = contentHeight + bottomPadding;
    updateHeight();
  };
  return {height, setContentHeight};
}

const removeQuery = (url: string) => {
  const {origin, path} = parseUrl(url) ?? {};
  return `${origin}${path}`;
};

type Props = WithdrawalInputs & {
  withdrawalAmount: Decimal;
  /** URL of the payout page. */
  interchecksPaymentUIUrl?: string;
  /** Path to which the payout page redirects once it has saved the player's account. */
  interchecksSuccessUIUrl?: string;
};

/** Shows the provider's page that asks for a bank account. The page scrolls with the rest of the screen. */
export function InterchecksWithdrawal({
  withdrawalRequestId,
  totalAmount,
  withdrawalAmount,
  interchecksPaymentUIUrl,
  interchecksSuccessUIUrl = '',
  ...handlers
}: Props) {
  const {submitAccount, cancelWithdrawal} = useSetWithdrawalAccount({
    withdrawalRequestId,
    totalAmount,
    ...handlers,
  });
  const {pop, isCurrentPage} = useNavigation();
  const page = useRef<WebViewHandle>(null);
  const {scrollViewRef, keyboardPadding, handleScrollViewLayout, handlePageLayout, scrollToFocusedField} =
    useScrollToWebField();
  const {height, setContentHeight} = usePageHeight();
  const successUrl = `${useConfigService().getUrl(ContentTypes.PAYMENT)}${interchecksSuccessUIUrl}`;
  const payoutPageUrl =
    interchecksPaymentUIUrl && `${interchecksPaymentUIUrl}?redirectUrl=${encodeURIComponent(successUrl)}`;
  const isPartlyRefunded = withdrawalAmount.abs().lt(totalAmount.abs());

  /** Whether to show a spinner instead of the page. */
  const [isFinished, setIsFinished] = useState(false);
  /** Updates synchronously, because the page can send several final events before the screen re-renders. */
  const hasFinished = useRef(false);

  /** Runs `step` for the first final event of the page and ignores later ones. */
  const finishOnce = async (step: () => Promise<void>) => {
    if (hasFinished.current) return;
    hasFinished.current = true;
    setIsFinished(true);
    await step();
  };

  const cancelAndClose = async (error?: OperationError) => {
    await cancelWithdrawal(withdrawalRequestId);
    if (!isCurrentPage()) return;
    handlers.onError(error);
    await pop();
  };

  const handleMessage = (text: string) => {
    const {type, value, error} = parsePageMessage(text) ?? {};
    if (error) return void finishOnce(cancelAndClose);
    if (typeof value !== 'number') return;
    if (type === 'FOCUS') scrollToFocusedField(value);
    if (type === 'HEIGHT') setContentHeight(value);
  };

  const handleNavigation = (url: string) => {
    page.current?.run(measureScript);
    const hasSavedAccount = removeQuery(url) === removeQuery(successUrl);
    if (!hasSavedAccount) return;
    scrollViewRef.current?.scrollTo({y: 0, animated: true});
    void finishOnce(async () => {
      const error = await submitAccount({paymentMethodType: PaymentMethodType.ACH});
      if (error) await cancelAndClose(error);
    });
  };

  return (
    <View style={styles.screen}>
      <ScrollView
        ref={scrollViewRef}
        onLayout={handleScrollViewLayout}
        contentContainerStyle={[{minHeight: height}, keyboardPadding]}
      >
        <Text accessibilityRole="header" style={styles.title}>
          {t('wallet.withdrawals.interchecks.title')}
        </Text>
        <AmountLine i18nKey="wallet.withdrawals.interchecks.amount" amount={totalAmount} />
        {isPartlyRefunded && (
          <Text style={styles.note}>{t('wallet.withdrawals.interchecks.refundDisclaimer')}</Text>
        )}
        <View testID="payoutPage" onLayout={handlePageLayout} style={[styles.payoutPage, {height}]}>
          {payoutPageUrl && !isFinished && (
            <ProviderPage
              ref={page}
              source={{uri: payoutPageUrl}}
              scrolls={false}
              scriptOnLoad={payoutPageScript}
              onNavigate={handleNavigation}
              onMessage={handleMessage}
            />
          )}
        </View>
      </ScrollView>
      <LoadingSpinner loading={isFinished} container={styles.loadingOverlay} />
    </View>
  );
}
InterchecksWithdrawal.options = {
  topBar: createTitledTopBar({text: 'wallet.withdrawals.title'}),
  bottomTabs: {visible: false},
};
