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

const finalStatuses: MoneylineEvent['status'][] = [
  MoneylineStatus.COMPLETE,
  MoneylineStatus.ERROR,
  MoneylineStatus.EXIT,
];

type Props = WithdrawalInputs & {
  method: BankMethod;
  /** The provider's token for this withdrawal. The screen stays empty without it. */
  smartToken?: string;
};

/** Shows the provider's page where the player enters a bank or Venmo account. */
export function MoneylineWithdrawal({method, smartToken, ...withdrawal}: Props) {
  const {addWithdrawalMethod} = useMoneyline();
  const {submitAccount, cancelWithdrawal} = useSetWithdrawalAccount(withdrawal);
  const {pop, isCurrentPage} = useNavigation();
  const {runIfNotBusy} = useRunIfNotBusy();
  const [html, setHtml] = useState<string>();
  /** Incremented to reload the page after the server rejects an account, because a page can be completed only once. */
  const [pageKey, setPageKey] = useState(1);

  useEffect(() => {
    if (!smartToken) return;
    void addWithdrawalMethod({method, smartToken}).then(page => setHtml(page.html));
  }, [addWithdrawalMethod, method, smartToken]);

  const handleEvent = async (event: MoneylineEvent) => {
    // Don't pass other events to `runIfNotBusy`, because it would ignore a final event that arrives at the same time.
    if (!finalStatuses.includes(event.status)) return;
    if (!isCurrentPage()) return;
    await runIfNotBusy(() => handleFinalEvent(event));
  };

  const handleFinalEvent = async ({status, payment_method}: MoneylineEvent) => {
    switch (status) {
      case MoneylineStatus.ERROR:
        withdrawal.onError();
        return pop();
      case MoneylineStatus.EXIT:
        void cancelWithdrawal(withdrawal.withdrawalRequestId);
        return pop();
      case MoneylineStatus.COMPLETE: {
        const error = await submitAccount({
          method: WithdrawalMethods.MONEYLINE,
          paymentMethodType: method,
          paymentMethodId: payment_method?.payment_method_identifier,
        });
        if (!error) return;
        withdrawal.onError(error);
        setPageKey(pageKey + 1);
      }
    }
  };

  return (
    <View style={styles.screen}>
      {html && <MoneylinePage key={pageKey} html={html} onEvent={event => void handleEvent(event)} />}
    </View>
  );
}
MoneylineWithdrawal.options = {
  topBar: createTitledTopBar({text: 'wallet.withdrawals.title'}),
  bottomTabs: {visible: false},
};
