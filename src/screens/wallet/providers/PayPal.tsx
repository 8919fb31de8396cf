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
  /** PayPal redirects to this URL when the player has approved the order. */
  successURL: string;
  /** PayPal redirects to this URL when the player has canceled the order. */
  cancelURL: string;
  onSuccess: (approval: {orderId: string}) => void;
  /** Runs whenever the modal closes, also before `onSuccess` and `onError`. */
  onCancel: () => void;
  onError: (error: {errorCode: PayPalErrors}) => void;
};

/** Shows PayPal's page on which the player approves an order. */
export function PayPal({componentId, onSuccess, onCancel, onError, ...urls}: Props & ScreenProps) {
  const {dismissModal} = useNavigation();
  /** Ignores later outcomes, because the page keeps navigating while the modal closes. */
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
