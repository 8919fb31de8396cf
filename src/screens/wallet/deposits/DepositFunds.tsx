import type {ComponentProps} from 'react';
import {View} from 'react-native';

import {LoadingSpinner} from '@/components';
import {PressableIconTypes} from '@/constants/presentation';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {showFailure, createTitledTopBar, useNavigation} from '@/navigation';
import type {NavigationOptions} from '@/platform/navigation/types';
import {internalEventEmitter, useEmitterListener} from '@/realtime';

import {useScreenData} from '../shared/useScreenData';
import {DepositForm} from './DepositForm';
import {styles} from './DepositFunds.styles';
import {useBootstrapDeposits} from './useBootstrapDeposits';

const {GENERAL, HELP_CENTER} = NAVIGATION_SCREENS;

type Props = Omit<ComponentProps<typeof DepositForm>, 'depositOptions'>;

/** Loads the deposit options and shows the deposit form. The screen closes after a deposit. */
export function DepositFunds(props: Props) {
  const {bootstrapDeposits} = useBootstrapDeposits();
  const {pop} = useNavigation();
  // The cards and limits may change on another device, and the token for the card form can expire.
  const {data: depositOptions, refetch} = useScreenData(bootstrapDeposits, error => {
    // Don't use `showDepositError` here, because its default message says that a payment failed.
    showFailure(error);
    props.onError?.(error);
    void pop();
  });
  // The form links to a screen where players can change their own limit.
  useEmitterListener(internalEventEmitter, 'ownLimitChanged', refetch);

  const handleError: Props['onError'] = error => {
    // The server may have saved a new card even though it declined the charge.
    void refetch();
    props.onError?.(error);
  };

  return (
    <View style={styles.screen}>
      {depositOptions ? (
        <DepositForm {...props} onError={handleError} depositOptions={depositOptions} />
      ) : (
        <LoadingSpinner loading />
      )}
    </View>
  );
}
DepositFunds.options = {
  topBar: {
    ...createTitledTopBar({text: 'wallet.deposit.title'}),
    rightButtons: [
      {
        id: 'contact',
        component: {
          name: GENERAL.ICON_BUTTON,
          inputs: {iconName: PressableIconTypes.CONTACT_SUPPORT, screen: HELP_CENTER.CONTACT_SUPPORT},
        },
      },
    ],
  },
  bottomTabs: {visible: false},
} satisfies NavigationOptions;
