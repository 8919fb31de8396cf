import {useEffect, useState} from 'react';
import {View} from 'react-native';

import {MoneylineStatus, WithdrawalMethods} from '@/constants/payments';
import {createTitledTopBar, useNavigation} from '@/navigation';
import {useRunIfNotBusy} from '@/utils';

import type {BankMethod} from '../deposits/types';
import {MoneylinePage, type MoneylineEvent} from '../providers/MoneylinePage';
import {useMoneyline} from '../providers/useMoneyline';
import type {WithdrawalInputs} from './types';
import {useSetWithdrawalAccount} from './useSetWithdrawalAccount';
import {styles} from './withdrawals.styles';

const endings: MoneylineEvent['status'][] = [
  MoneylineStatus.COMPLETE,
  MoneylineStatus.ERROR,
  MoneylineStatus.EXIT,
];

type Props = WithdrawalInputs & {
  method: BankMethod;
  /** By which the provider knows the withdrawal. Without it there is nothing to show. */
  smartToken?: string;
};

/** Shows the provider's page that asks for a bank account, or for the player's Venmo. */
export function MoneylineWithdrawal({withdrawalRequestId, method, smartToken, ...handlers}: Props) {
  const {addWithdrawalMethod} = useMoneyline();
  const {submitAccount, cancelWithdrawal} = useSetWithdrawalAccount({withdrawalRequestId, ...handlers});
  const {pop, isCurrentPage} = useNavigation();
  const [html, setHtml] = useState<string>();
  /** A page on which the player has finished is of no use for another try. */
  const [visit, setVisit] = useState(1);
  /** The page may tell of the same thing twice. */
  const {runIfNotBusy} = useRunIfNotBusy();

  useEffect(() => {
    if (!smartToken) return;
    void addWithdrawalMethod({method, smartToken}).then(page => setHtml(page.html));
  }, [addWithdrawalMethod, method, smartToken]);

  const answer = async ({status, payment_method}: MoneylineEvent) => {
    switch (status) {
      case MoneylineStatus.ERROR:
        handlers.onError();
        return pop();
      case MoneylineStatus.EXIT:
        void cancelWithdrawal(withdrawalRequestId);
        return pop();
      case MoneylineStatus.COMPLETE: {
        const error = await submitAccount({
          method: WithdrawalMethods.MONEYLINE,
          paymentMethodType: method,
          paymentMethodId: payment_method?.payment_method_identifier,
        });
        if (!error) return;
        handlers.onError(error);
        setVisit(visit + 1);
      }
    }
  };

  const onEvent = async (event: MoneylineEvent) => {
    // The press that ends the visit is told at the same moment, and must not take the place of its end.
    if (endings.includes(event.status) && isCurrentPage()) await runIfNotBusy(() => answer(event));
  };

  return (
    <View style={styles.screen}>
      {html && <MoneylinePage key={visit} html={html} onEvent={event => void onEvent(event)} />}
    </View>
  );
}
MoneylineWithdrawal.options = {
  topBar: createTitledTopBar({text: 'wallet.withdrawals.title'}),
  bottomTabs: {visible: false},
};
