import {useRef} from 'react';
import {View} from 'react-native';

import {contrastingBarStyle, ModalHeader, ProviderPage} from '@/components';
import type {PayPalErrors} from '@/constants/payments';
import {useNavigation} from '@/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import {COLORS, createThemedStyles} from '@/theme';

import {parsePayPalRedirect} from './parsePayPalRedirect';

const {styles} = createThemedStyles({
  base: {screen: {flex: 1, backgroundColor: COLORS.BASE_BACKGROUND}},
  editions: {sports_tessel: {screen: {backgroundColor: COLORS.WHITE}}},
});

type Props = {
  /** URL of PayPal's page for this order. */
  paypalAuthURI: string;
  /** PayPal redirects here after the player approves the order. */
  successURL: string;
  /** PayPal redirects here after the player cancels the order. */
  cancelURL: string;
  onSuccess: (approval: {orderId: string}) => void;
  /** Called whenever the modal closes, even right before `onSuccess` or `onError`. */
  onCancel: () => void;
  onError: (error: {errorCode: PayPalErrors}) => void;
};

/** Shows the PayPal page where the player approves an order. */
export function PayPal({componentId, onSuccess, onCancel, onError, ...urls}: Props & ScreenProps) {
  const {dismissModal} = useNavigation();
  /** Only the first outcome counts, because the page keeps navigating while the modal closes. */
  const hasFinished = useRef(false);

  const handleNavigation = async (url: string) => {
    const outcome = parsePayPalRedirect(url, urls);
    if (!outcome || hasFinished.current) return;
    hasFinished.current = true;
    await dismissModal();
    if ('orderId' in outcome) onSuccess(outcome);
    else if ('errorCode' in outcome) onError(outcome);
    else onCancel();
  };

  return (
    <View style={styles.screen}>
      <ModalHeader
        componentId={componentId}
        title={{i18nKey: 'wallet.paymentMethod.paypal.title'}}
        barStyle={contrastingBarStyle}
        onDismiss={onCancel}
      />
      <ProviderPage source={{uri: urls.paypalAuthURI}} onNavigate={handleNavigation} />
    </View>
  );
}
