import type {ReactElement} from 'react';

import {t} from '@/i18n';
import type {WithdrawalConfiguration, WithdrawalMethodSettings} from '@/services/records';

import {AcceptedCreditCards} from '../shared/cardBrands';
import {withdrawalMethodConfigs, type Account, type Fixed} from './methodConfigs';

export type OfferedMethod = Account &
  Fixed &
  Partial<WithdrawalMethodSettings> & {
    title: string;
    subtitle: string;
    icon?: ReactElement;
    extraIcons?: ReactElement[];
    isVisible: boolean;
  };

const brandsOf = (acceptedCards: WithdrawalMethodSettings['acceptedCards']) =>
  acceptedCards && [<AcceptedCreditCards key="brands" acceptedCards={acceptedCards} />];

export const settingsOf = ({withdrawalMethods}: Partial<WithdrawalConfiguration>, row: Account) =>
  withdrawalMethods?.[row.account]?.[row.paymentMethod];

const accountsOf = ({withdrawalAccounts}: Partial<WithdrawalConfiguration>, row: Account) =>
  withdrawalAccounts?.[row.account]?.[row.paymentMethod] ?? [];

/** Those that money can be sent to. */
export const debitCardsOf = ({withdrawalAccounts}: Partial<WithdrawalConfiguration>) =>
  withdrawalAccounts?.PAYSAFE?.debit_card ?? [];

/** Every method as the server describes it, the preferred ones first. Those that this player can't use are hidden. */
export function sortMethods(configuration: Partial<WithdrawalConfiguration>, isVerified: boolean) {
  const methods = Object.values(withdrawalMethodConfigs)
    .flatMap(way => way.choices())
    .map(({textKey, fixed, ...row}): OfferedMethod => {
      const settings = settingsOf(configuration, row);
      const method = {
        title: t(textKey),
        // Most have none yet. One that is added to the texts needs no new client.
        subtitle: t(`${textKey}Subtitle`, ''),
        extraIcons: brandsOf(settings?.acceptedCards),
        ...row,
        ...settings,
        ...fixed,
      };
      const isVisible =
        method.isEnabled === true &&
        (isVerified || !method.requiresVerification) &&
        (!method.requiresWithdrawalAccount || accountsOf(configuration, row).length > 0);
      return {...method, isVisible};
    });
  return methods.sort((one, other) => (other.priority ?? 0) - (one.priority ?? 0));
}
