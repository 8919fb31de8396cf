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
    area: {marginTop: scaledWidth(32), backgroundColor: COLORS.BASE_BACKGROUND},
    cover: {backgroundColor: COLORS.BASE_BACKGROUND},
    working: {backgroundColor: convertHexToRGBA(COLORS.BASE_BACKGROUND, 0.7)},
    failure: {...Typography.BODY, margin: wp(5), textAlign: 'center'},
  },
});

/** Until the page tells its own. */
const FIRST_HEIGHT = 226;

type CardFormError = {errorCode: PaySafeErrors; message?: string};
export type CardTokenResult = {token?: string; holderName?: string; error?: CardFormError};

/** What the page sends; each type has its own of these. */
type Message = {
  type?: string;
  value?: number | {top?: number; token?: string; holderName?: string};
  error?: {displayMessage?: string};
};

type Props = {
  /** The merchant's key for the provider's card fields and its environment; nothing until they are known. */
  paySafeToken?: string;
  paySafeEnv?: string;
  /** Turned on, it makes the page hand out a token. The page does so on its own as well, at its last field's Enter. */
  requestCardToken?: boolean;
  /** What was typed is being paid with: nobody changes it meanwhile. */
  isLocked?: boolean;
  onInputValidation: (isValid: boolean) => void;
  onTokenReturn: (result: CardTokenResult) => void;
  onError: (error: CardFormError) => void;
  /** Tells how far down in the form the field stands that has the focus. */
  onFocus: (top: number) => void;
  onLayout: (event: LayoutChangeEvent) => void;
  ref?: Ref<Pick<WebViewHandle, 'blur'>>;
};

/** Where a new card is typed in. What is typed stays in the page: only a token comes out, which is good for one charge. */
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
  const generatePage = useGeneratePaySafeCardForm();
  const html = useMemo(
    () => (paySafeToken && paySafeEnv ? generatePage({paySafeToken, paySafeEnv}) : undefined),
    [generatePage, paySafeToken, paySafeEnv],
  );
  const page = useRef<WebViewHandle>(null);
  const [height, setHeight] = useState(FIRST_HEIGHT);
  const [isShown, setIsShown] = useState(false);
  const [hasFailed, setHasFailed] = useState(false);
  // The way to pay that led here stood right above a field: a second tap would put the cursor there.
  const {acceptsTaps, touchProps} = useGhostTapGuard(true, slowDoubleTapTime);
  useImperativeHandle(ref, () => ({blur: () => page.current?.blur()}));

  useEffect(() => {
    if (requestCardToken) page.current?.run('getCardToken()');
  }, [requestCardToken]);

  const take = (text: string) => {
    const message: Message | undefined = parsePageMessage(text);
    if (!message) return;
    const {type, value, error} = message;
    const details = typeof value === 'object' ? value : {};
    const failureOf = (errorCode: PaySafeErrors) => ({errorCode, message: error?.displayMessage});

    page.current?.focus();
    switch (type) {
      case PaySafeFormResponses.VIEW_HEIGHT:
        setHeight(Math.ceil(typeof value === 'number' ? value : FIRST_HEIGHT));
        // Drawn already, though the provider's part may take longer.
        setIsShown(true);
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
        onError(failureOf(PaySafeErrors.INPUT_FORM_CREATION_ERROR));
        break;
      case PaySafeFormResponses.CARD_TOKEN_FAILURE:
        onTokenReturn({error: failureOf(PaySafeErrors.CARD_TOKEN_FAILURE)});
        break;
      case PaySafeFormResponses.CARD_TOKEN_SUCCESS:
        onTokenReturn({token: details.token, holderName: details.holderName});
        break;
      default:
        if (error) onError(failureOf(PaySafeErrors.INPUTS_INVALID));
        onInputValidation(false);
    }
  };

  /** With all that was typed. Nothing is charged before there is a token. */
  const startAnew = () => {
    setIsShown(false);
    onInputValidation(false);
    if (requestCardToken) onTokenReturn({error: {errorCode: PaySafeErrors.CARD_TOKEN_FAILURE}});
  };

  const failure = <Text style={styles.failure}>{t('wallet.creditCardInput.paySafeLoadFailure')}</Text>;
  if (hasFailed) return <View style={[styles.area, {height: FIRST_HEIGHT}]}>{failure}</View>;
  return (
    <View {...touchProps} onLayout={onLayout} style={[styles.area, {height, flexBasis: height}]}>
      {html && (
        <WebView
          ref={page}
          source={{html}}
          scrolls={false}
          zoomsToFit={false}
          movesFocus
          onMessage={take}
          onLoadEnd={() => setIsShown(true)}
          onRestart={startAnew}
          renderFailure={() => failure}
        />
      )}
      <LoadingSpinner
        loading={!isShown || !acceptsTaps || isLocked}
        container={isShown ? styles.working : styles.cover}
      />
    </View>
  );
}
