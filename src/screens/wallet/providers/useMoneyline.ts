import {ContentTypes} from '@/constants/remoteConfig';
import {useConfigService, usePaymentService} from '@/services';
import {useOperation, type Decimal} from '@/utils';

import type {BankMethod} from '../deposits/types';
import {createMoneylinePage} from './createMoneylinePage';

/** Both answer with the provider's page as `html`, to be shown in a `MoneylinePage`. */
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
    /** The amount is in cents. An order takes no money before the player has agreed on the page. */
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
      if (!orderToken) throw new Error('The reply has no order');
      return {html: createMoneylinePage({...settings, method, orderToken, action: 'pay'})};
    },
    /** For the account that a withdrawal goes to. */
    addWithdrawalMethod: async ({method, smartToken}: {method: BankMethod; smartToken: string}) => ({
      html: createMoneylinePage({...settings, method, orderToken: smartToken, action: 'tokenize'}),
    }),
  });
}
