import {useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {contrastingBarStyle, ModalHeader, PageFailure} from '@/components';
import {MoneylineStatus} from '@/constants/payments';
import {useNavigation} from '@/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import {COLORS} from '@/theme';

import {bankPageTerminatedError} from '../deposits/depositErrors';
import type {BankMethod} from '../deposits/types';
import {MoneylinePage, type MoneylineEvent} from './MoneylinePage';

/** Delay in milliseconds. Keeps the modal open until the next screen has rendered behind it. */
const DISMISS_DELAY = 250;

type Props = {
  method: BankMethod;
  /** HTML of the provider's page for this order. */
  html: string;
  onSuccess: (paymentIdentifier: string) => void;
  /** Called whenever the modal closes, even after `onSuccess` or `onError`. */
  onCancel: () => void;
  onError: () => void;
  /** Called with `true` when the player interacts with the page, and with `false` when they exit without paying. */
  onMayBePayingChange?: (mayBePaying: boolean) => void;
  /** Called when the player retries after the OS has terminated the page. The modal then closes. */
  onTryAgain?: () => void;
};

/** Shows the provider's page for deposits from bank and Venmo accounts. */
export function DepositModalMoneyline({
  componentId,
  method,
  html,
  onSuccess,
  onCancel,
  onError,
  onMayBePayingChange,
  onTryAgain,
}: Props & ScreenProps) {
  const {dismissModal} = useNavigation();
  /** Whether the page has sent a final event. Later events are ignored. */
  const hasFinished = useRef(false);
  const mayBePaying = useRef(false);
  const [isPageLost, setIsPageLost] = useState(false);

  const setMayBePaying = (newValue: boolean) => {
    mayBePaying.current = newValue;
    onMayBePayingChange?.(newValue);
  };

  const handleEvent = ({status, payment}: MoneylineEvent) => {
    if (hasFinished.current) return;
    switch (status) {
      case MoneylineStatus.COMPLETE:
        onSuccess(payment?.pnm_payment_identifier ?? '');
        setTimeout(dismissModal, DISMISS_DELAY);
        break;
      case MoneylineStatus.ERROR:
        onError();
        void dismissModal();
        break;
      case MoneylineStatus.EXIT:
        setMayBePaying(false);
        void dismissModal();
        break;
      case MoneylineStatus.USED:
        setMayBePaying(true);
        return;
      default:
        return;
    }
    hasFinished.current = true;
  };

  /** Shows an error instead of the reloaded page if the player may already have paid. */
  const handleRestart = () => setIsPageLost(mayBePaying.current);

  const tryAgain = () => {
    onTryAgain?.();
    return dismissModal();
  };

  return (
    <View style={styles.screen}>
      <ModalHeader
        componentId={componentId}
        title={{i18nKey: `wallet.paymentMethod.${method}.title`}}
        barStyle={contrastingBarStyle}
        onDismiss={onCancel}
      />
      {isPageLost ? (
        <View style={styles.screen}>
          <PageFailure error={bankPageTerminatedError} reload={tryAgain} />
        </View>
      ) : (
        <MoneylinePage html={html} onEvent={handleEvent} onRestart={handleRestart} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: COLORS.BASE_BACKGROUND}});
