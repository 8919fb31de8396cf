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
  /** PayPal's page for this order, and where it sends players who have approved it or gone back. */
  paypalAuthURI: string;
  successURL: string;
  cancelURL: string;
  onSuccess: (approval: {orderId: string}) => void;
  /** Also after the other two, whenever the page closes. */
  onCancel: () => void;
  onError: (error: {errorCode: PayPalErrors}) => void;
};

export function PayPal({componentId, onSuccess, onCancel, onError, ...addresses}: Props & ScreenProps) {
  const {dismissModal} = useNavigation();
  /** The page goes on loading while it closes. */
  const isOver = useRef(false);

  const leave = async (url: string) => {
    const outcome = parsePayPalRedirect(url, addresses);
    if (!outcome || isOver.current) return;
    isOver.current = true;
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
      <ProviderPage source={{uri: addresses.paypalAuthURI}} onNavigate={leave} />
    </View>
  );
}
