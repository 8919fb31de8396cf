import {ContentTypes} from '@/constants/remoteConfig';
import {useConfigService, usePaymentService} from '@/services';
import {useOperation, type Decimal} from '@/utils';

import type {BankMethod} from '../deposits/types';
import {createMoneylinePage} from './createMoneylinePage';

/** Creates the HTML for `MoneylinePage`. */
export function useMoneyline() {
  const paymentService = usePaymentService();
  const configService = useConfigService();
  const settings = {
    script: configService.getUrl(ContentTypes.MONEYLINE),
    style: configService.getAndValidateValue({
      key: 'defaults.settings.deposits.moneyline.styleInjection',
      defaultValue: '',
      validator: value => typeof value === 'string',
    }),
  };
  return useOperation({
    /** `amount` is in cents. The order is charged only after the player approves it on the page. */
    createDepositOrder: async ({
      method,
      amount,
      xpointToken,
    }: {
      method: BankMethod;
      amount: Decimal;
      xpointToken: string;
    }) => {
      const order = await paymentService.createMoneylineOrder({amount: amount.toString(), xpointToken});
      const orderToken = order.secure_smart_token;
      if (!orderToken) throw new Error('The response has no order token');
      return {html: createMoneylinePage({...settings, method, orderToken, action: 'pay'})};
    },
    /** Creates the page where the player adds an account for withdrawals. */
    addWithdrawalMethod: async ({method, smartToken}: {method: BankMethod; smartToken: string}) => ({
      html: createMoneylinePage({...settings, method, orderToken: smartToken, action: 'tokenize'}),
    }),
  });
}
