/*
 * Embeds a payout page in a web view whose container is resized to fit the page, so the outer
 * scroll view does all the scrolling. Messages from the page either carry a height, which resizes
 * the container, or a focus value, which scrolls to the field in use. Navigation ends the flow:
 * once the page reaches the success URL, the account is handled as saved. When `isFinished`
 * becomes true, the page is unmounted and a spinner takes over.
 */
import {useRef} from 'react';
import {View} from 'react-native';

import {LoadingSpinner, ProviderPage, ScrollView, Text} from '@/components';
import {ContentTypes} from '@/constants/remoteConfig';
import {t} from '@/i18n';
import {createTitledTopBar} from '@/navigation';
import type {WebViewHandle} from '@/platform/webView/types';
import {useConfigService} from '@/services';
import {parsePageMessage, parseUrl, type Decimal} from '@/utils';

import {useScrollToWebField} from '../shared/useScrollToWebField';
import {AmountLine} from './AmountLine';
import {measureScript, payoutPageScript} from './payoutPage';
import type {WithdrawalInputs} from './types';
import {useFinishPayoutPage} from './useFinishPayoutPage';
import {usePageHeight} from './usePageHeight';
import {styles} from './withdrawals.styles';

/** Compares two URLs, ignoring their query strings. */
const isSamePage = (url: string, otherUrl: string) => {
  const page = parseUrl(url);
  const otherPage = parseUrl(otherUrl);
  // Both parts must match, so `/done?id=1` matches `/done` on the same origin, but the same path
  // on another origin doesn't count.
  return page?.origin === otherPage?.origin && page?.path === otherPage?.path;
};

type Props = WithdrawalInputs & {
  /**
   * The part of the total that goes through this payout page. It is smaller than `totalAmount`
   * when refunds cover the rest.
   */
  withdrawalAmount: Decimal;
  /** URL of the payout page. */
  interchecksPaymentUIUrl?: string;
  /** Path that the payout page redirects to after saving the player's account. */
  interchecksSuccessUIUrl?: string;
};

/** Shows the provider's page where the player enters a bank account. The page scrolls with the rest of the screen. */
export function InterchecksWithdrawal({
  withdrawalAmount,
  interchecksPaymentUIUrl,
  interchecksSuccessUIUrl = '',
  ...withdrawal
}: Props) {
  const {totalAmount} = withdrawal;
  const {isFinished, handleAccountSaved, handlePageError} = useFinishPayoutPage(withdrawal);
  // Null while the page isn't mounted, hence the optional calls on it.
  const page = useRef<WebViewHandle>(null);
  const {scrollViewRef, keyboardPadding, handleScrollViewLayout, handlePageLayout, scrollToFocusedField} =
    useScrollToWebField();
  const {height, setContentHeight} = usePageHeight();
  // Used twice: the payout page receives it as its redirect target, and `handleNavigation`
  // compares each visited URL with it. Both must use this same value, or success would go
  // unnoticed.
  const successUrl = `${useConfigService().getUrl(ContentTypes.PAYMENT)}${interchecksSuccessUIUrl}`;
  // The success URL is encoded so that its own special characters aren't read as part of the outer
  // query string. Without a payment URL this stays falsy and no page is rendered.
  const payoutPageUrl =
    interchecksPaymentUIUrl && `${interchecksPaymentUIUrl}?redirectUrl=${encodeURIComponent(successUrl)}`;
  // Compares absolute values, so the sign convention doesn't matter: a payout of -60 from a total
  // of -100 gives 60 < 100 and shows the refund note.
  const isPartlyRefunded = withdrawalAmount.abs().lt(totalAmount.abs());

  const handleNavigation = (url: string) => {
    // Measures on every navigation, because the next page can have a different height than the
    // last one.
    page.current?.run(measureScript);
    const wasRedirectedAfterSuccess = isSamePage(url, successUrl);
    if (!wasRedirectedAfterSuccess) return;
    scrollViewRef.current?.scrollTo({y: 0, animated: true});
    void handleAccountSaved();
  };

  const handleMessage = (text: string) => {
    // Text that can't be parsed falls back to an empty object and is then dropped by the number
    // check below.
    const {type, value, error} = parsePageMessage(text) ?? {};
    // Has to come before the number check, which would discard an error message that has no
    // numeric value.
    if (error) return void handlePageError();
    if (typeof value !== 'number') return;
    if (type === 'HEIGHT') setContentHeight(value);
    if (type === 'FOCUS') scrollToFocusedField(value);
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
