import {useEffect, useImperativeHandle, useMemo, useRef, useState, type Ref} from 'react';
import {View, type LayoutChangeEvent} from 'react-native';

import {LoadingSpinner, Text, useGhostTapGuard} from '@/components';
import {PaySafeErrors, PaySafeFormResponses} from '@/constants/payments';
import {t} from '@/i18n';
import {showFailure} from '@/navigation';
import {slowDoubleTapTime} from '@/platform/touchable/useHasJustChanged';
import {WebView} from '@/platform/webView';
import type {WebViewHandle} from '@/platform/webView/types';
import {COLORS, createThemedStyles, scaledWidth, Typography, wp} from '@/theme';
import {convertHexToRGBA, parsePageMessage} from '@/utils';

import {showCVVInfo} from '../shared/SavedCreditCards';
import {useGeneratePaySafeCardForm} from './useGeneratePaySafeCardForm';

const {styles} = createThemedStyles({
  base: {
    container: {marginTop: scaledWidth(32), backgroundColor: COLORS.BASE_BACKGROUND},
    loadingOverlay: {backgroundColor: COLORS.BASE_BACKGROUND},
    busyOverlay: {backgroundColor: convertHexToRGBA(COLORS.BASE_BACKGROUND, 0.7)},
    failureText: {...Typography.BODY, margin: wp(5), textAlign: 'center'},
  },
});

/** Height in points. Used until the page reports its height. */
const INITIAL_HEIGHT = 226;

type CardFormError = {errorCode: PaySafeErrors; message?: string};
export type CardTokenResult = {token?: string; holderName?: string; error?: CardFormError};

/** A message from the web page with the card fields. `type` determines which other properties are set. */
type Message = {
  type?: string;
  value?: number | {top?: number; token?: string; holderName?: string};
  error?: {displayMessage?: string};
};

type Props = {
  /** API key for the payment provider's card fields. The form stays empty until the key is available. */
  paySafeToken?: string;
  paySafeEnv?: string;
  /** Set this to true to request a card token. Pressing Enter in the last field also requests one. */
  requestCardToken?: boolean;
  /** Prevents changes while the card is being charged. */
  isLocked?: boolean;
  onInputValidation: (isValid: boolean) => void;
  onTokenReturn: (result: CardTokenResult) => void;
  onError: (error: CardFormError) => void;
  /** `top` is the distance from the top of the form to the focused field, in points. */
  onFocus: (top: number) => void;
  onLayout: (event: LayoutChangeEvent) => void;
  ref?: Ref<Pick<WebViewHandle, 'blur'>>;
};

/** Form for a new card. The app never sees the card number, only a single-use token. */
export function PaySafeCardForm({
  paySafeToken,
  paySafeEnv,
  requestCardToken = false,
  isLocked = false,
  onInputValidation,
  onTokenReturn,
  onError,
  onFocus,
  onLayout,
  ref,
}: Props) {
  const generateHtml = useGeneratePaySafeCardForm();
  const html = useMemo(
    () => (paySafeToken && paySafeEnv ? generateHtml({paySafeToken, paySafeEnv}) : undefined),
    [generateHtml, paySafeToken, paySafeEnv],
  );
  const page = useRef<WebViewHandle>(null);
  const [height, setHeight] = useState(INITIAL_HEIGHT);
  const [hasLoaded, setHasLoaded] = useState(false);
  const [hasFailed, setHasFailed] = useState(false);
  // Without this guard, double-tapping the button that opens this screen would also focus a card field.
  const {acceptsTaps, touchProps} = useGhostTapGuard(true, slowDoubleTapTime);
  useImperativeHandle(ref, () => ({blur: () => page.current?.blur()}));

  useEffect(() => {
    if (requestCardToken) page.current?.run('getCardToken()');
  }, [requestCardToken]);

  const handleMessage = (text: string) => {
    const message: Message | undefined = parsePageMessage(text);
    if (!message) return;
    const {type, value, error} = message;
    const details = typeof value === 'object' ? value : {};
    const createError = (errorCode: PaySafeErrors) => ({errorCode, message: error?.displayMessage});

    // On Android, scripts can only focus a field while the web view itself has focus.
    page.current?.focus();
    switch (type) {
      case PaySafeFormResponses.VIEW_HEIGHT:
        setHeight(Math.ceil(typeof value === 'number' ? value : INITIAL_HEIGHT));
        // Don't wait for `onLoadEnd`, because the provider's script can take longer to load.
        setHasLoaded(true);
        break;
      case PaySafeFormResponses.INPUT_FOCUS:
        onFocus(details.top ?? 0);
        break;
      case PaySafeFormResponses.SHOW_CVV_INFO:
        showCVVInfo();
        break;
      case PaySafeFormResponses.INPUTS_VALID:
        onInputValidation(true);
        break;
      case PaySafeFormResponses.INPUTS_INVALID:
        onInputValidation(false);
        break;
      case PaySafeFormResponses.UNSUPPORTED_CARD_TYPE:
        showFailure(null, {i18nKey: 'wallet.creditCardInput.unsupportedCardError'});
        onInputValidation(false);
        break;
      case PaySafeFormResponses.INPUT_FORM_CREATION_ERROR:
        setHasFailed(true);
        onError(createError(PaySafeErrors.INPUT_FORM_CREATION_ERROR));
        break;
      case PaySafeFormResponses.CARD_TOKEN_FAILURE:
        onTokenReturn({error: createError(PaySafeErrors.CARD_TOKEN_FAILURE)});
        break;
      case PaySafeFormResponses.CARD_TOKEN_SUCCESS:
        onTokenReturn({token: details.token, holderName: details.holderName});
        break;
      default:
        if (error) onError(createError(PaySafeErrors.INPUTS_INVALID));
        onInputValidation(false);
    }
  };

  /** The restarted page has lost the card details, so a pending token request fails. Nothing has been charged yet. */
  const handleRestart = () => {
    setHasLoaded(false);
    onInputValidation(false);
    if (requestCardToken) onTokenReturn({error: {errorCode: PaySafeErrors.CARD_TOKEN_FAILURE}});
  };

  const failure = <Text style={styles.failureText}>{t('wallet.creditCardInput.paySafeLoadFailure')}</Text>;
  if (hasFailed) return <View style={[styles.container, {height: INITIAL_HEIGHT}]}>{failure}</View>;
  return (
    <View {...touchProps} onLayout={onLayout} style={[styles.container, {height, flexBasis: height}]}>
      {html && (
        <WebView
          ref={page}
          source={{html}}
          scrolls={false}
          zoomsToFit={false}
          canMoveFocus
          onMessage={handleMessage}
          onLoadEnd={() => setHasLoaded(true)}
          onRestart={handleRestart}
          renderFailure={() => failure}
        />
      )}
      <LoadingSpinner
        loading={!hasLoaded || !acceptsTaps || isLocked}
        container={hasLoaded ? styles.busyOverlay : styles.loadingOverlay}
      />
    </View>
  );
}
