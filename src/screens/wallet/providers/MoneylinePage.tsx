import type {ComponentProps} from 'react';

import {ProviderPage} from '@/components';
import type {MoneylineStatus} from '@/constants/payments';
import type {OpenEnum} from '@/services/records';
import {openExternalUrl, parsePageMessage} from '@/utils';

import {getExternalUrl} from './getExternalUrl';

/** What the provider tells of the player's visit. */
export type MoneylineEvent = {
  status?: OpenEnum<MoneylineStatus>;
  /** Of a deposit that is complete. */
  payment?: {pnm_payment_identifier?: string};
  /** Of an account that was added for withdrawals. */
  payment_method?: {payment_method_identifier?: string};
};

type Props = {
  /** From `useMoneyline`. */
  html: string;
  onEvent: (event: MoneylineEvent) => void;
} & Pick<ComponentProps<typeof ProviderPage>, 'onRestart'>;

/** The provider's page for bank accounts and Venmo, to pay from or to be paid to. */
export const MoneylinePage = ({html, onEvent, onRestart}: Props) => (
  <ProviderPage
    source={{html}}
    opensWindows
    onRestart={onRestart}
    shouldLoad={({url}) => {
      const outside = getExternalUrl(url);
      if (outside) void openExternalUrl(outside);
      return !outside;
    }}
    onMessage={text => {
      const event = parsePageMessage(text);
      if (event) onEvent(event);
    }}
  />
);
