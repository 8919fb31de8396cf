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

/** The next screen is drawn beneath before this one uncovers it. */
const COVER_TIME = 250;

type Props = {
  method: BankMethod;
  /** The provider's page for this order. */
  html: string;
  onSuccess: (paymentIdentifier: string) => void;
  /** Also after the other two, whenever the page closes. */
  onCancel: () => void;
  onError: () => void;
  /** Whether the player may be paying there, whenever that changes. */
  onMayBePayingChange?: (mayBePaying: boolean) => void;
  /** The page is lost, and the player wants to begin anew; it closes. */
  onTryAgain?: () => void;
};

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
  /** A provider may tell of the end twice. */
  const isOver = useRef(false);
  const mayBePaying = useRef(false);
  const [isLost, setIsLost] = useState(false);

  const noteUse = (isUsed: boolean) => {
    mayBePaying.current = isUsed;
    onMayBePayingChange?.(isUsed);
  };

  const answer = ({status, payment}: MoneylineEvent) => {
    if (isOver.current) return;
    switch (status) {
      case MoneylineStatus.COMPLETE:
        onSuccess(payment?.pnm_payment_identifier ?? '');
        setTimeout(dismissModal, COVER_TIME);
        break;
      case MoneylineStatus.ERROR:
        onError();
        void dismissModal();
        break;
      case MoneylineStatus.EXIT:
        noteUse(false);
        void dismissModal();
        break;
      case MoneylineStatus.USED:
        noteUse(true);
        return;
      default:
        return;
    }
    isOver.current = true;
  };

  return (
    <View style={styles.screen}>
      <ModalHeader
        componentId={componentId}
        title={{i18nKey: `wallet.paymentMethod.${method}.title`}}
        barStyle={contrastingBarStyle}
        onDismiss={onCancel}
      />
      {isLost ? (
        <View style={styles.screen}>
          <PageFailure
            error={bankPageTerminatedError}
            reload={() => {
              onTryAgain?.();
              return dismissModal();
            }}
          />
        </View>
      ) : (
        // Who may have paid there must not find the same page to pay at once more.
        <MoneylinePage html={html} onEvent={answer} onRestart={() => setIsLost(mayBePaying.current)} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: COLORS.BASE_BACKGROUND}});
