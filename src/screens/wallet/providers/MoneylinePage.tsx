import type {ComponentProps} from 'react';

import {ProviderPage} from '@/components';
import type {MoneylineStatus} from '@/constants/payments';
import type {OpenEnum} from '@/services/records';
import {openExternalUrl, parsePageMessage} from '@/utils';

import {getExternalUrl} from './getExternalUrl';

export type MoneylineEvent = {
  status?: OpenEnum<MoneylineStatus>;
  /** Set when a deposit is complete. */
  payment?: {pnm_payment_identifier?: string};
  /** Set when an account was added for a withdrawal. */
  payment_method?: {payment_method_identifier?: string};
};

type Props = {
  /** HTML of the page, created by `useMoneyline`. */
  html: string;
  onEvent: (event: MoneylineEvent) => void;
} & Pick<ComponentProps<typeof ProviderPage>, 'onRestart'>;

/** Shows the provider's page for deposits and withdrawals with bank and Venmo accounts. */
export const MoneylinePage = ({html, onEvent, onRestart}: Props) => (
  <ProviderPage
    source={{html}}
    canOpenWindows
    onRestart={onRestart}
    shouldLoad={({url}) => {
      const externalUrl = getExternalUrl(url);
      if (!externalUrl) return true;
      void openExternalUrl(externalUrl);
      return false;
    }}
    onMessage={text => {
      const event = parsePageMessage(text);
      if (event) onEvent(event);
    }}
  />
);
