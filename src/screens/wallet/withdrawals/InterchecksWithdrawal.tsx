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

/** In the page's own pixels, which are the client's points. */
const firstHeight = 300;
const roomBelow = 60;

const placeOf = (url: string) => {
  const {origin, path} = parseUrl(url) ?? {};
  return `${origin}${path}`;
};

type Props = WithdrawalInputs & {
  withdrawalAmount: Decimal;
  /** The payout page, and where it leads once the player's account is known there. */
  interchecksPaymentUIUrl?: string;
  interchecksSuccessUIUrl?: string;
};

/** Shows the provider's page that asks for a bank account. It is as high as its content and scrolls with the rest. */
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
  const [isOver, setIsOver] = useState(false);
  const hasEnded = useRef(false);

  const reported = useRef(firstHeight);
  const [height, setHeight] = useState(firstHeight);
  const resize = useDebouncedCallback(() => setHeight(reported.current), 250, 1000);

  const successUrl = `${useConfigService().getUrl(ContentTypes.PAYMENT)}${interchecksSuccessUIUrl}`;

  /** The page tells of its end more than once, and only the first counts. */
  const end = async (step: () => Promise<void>) => {
    if (hasEnded.current) return;
    hasEnded.current = true;
    setIsOver(true);
    await step();
  };

  const fail = async (error?: OperationError) => {
    await cancelWithdrawal(withdrawalRequestId);
    if (!isCurrentPage()) return;
    handlers.onError(error);
    await pop();
  };

  const onMessage = (text: string) => {
    const {type, value, error} = parsePageMessage(text) ?? {};
    if (error) return void end(fail);
    if (typeof value !== 'number') return;
    if (type === 'FOCUS') scrollToFocusedField(value);
    if (type !== 'HEIGHT') return;
    reported.current = value + roomBelow;
    resize();
  };

  const onNavigate = (url: string) => {
    page.current?.run(measureScript);
    if (placeOf(url) !== placeOf(successUrl)) return;
    scrollViewRef.current?.scrollTo({y: 0, animated: true});
    void end(async () => {
      const error = await submitAccount({paymentMethodType: PaymentMethodType.ACH});
      if (error) await fail(error);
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
        {withdrawalAmount.abs().lt(totalAmount.abs()) && (
          <Text style={styles.note}>{t('wallet.withdrawals.interchecks.refundDisclaimer')}</Text>
        )}
        <View testID="payoutPage" onLayout={handlePageLayout} style={[styles.payoutPage, {height}]}>
          {interchecksPaymentUIUrl && !isOver && (
            <ProviderPage
              ref={page}
              source={{uri: `${interchecksPaymentUIUrl}?redirectUrl=${encodeURIComponent(successUrl)}`}}
              scrolls={false}
              scriptOnLoad={payoutPageScript}
              onNavigate={onNavigate}
              onMessage={onMessage}
            />
          )}
        </View>
      </ScrollView>
      <LoadingSpinner loading={isOver} container={styles.cover} />
    </View>
  );
}
InterchecksWithdrawal.options = {
  topBar: createTitledTopBar({text: 'wallet.withdrawals.title'}),
  bottomTabs: {visible: false},
};
