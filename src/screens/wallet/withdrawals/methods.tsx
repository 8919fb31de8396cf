import type {ReactElement} from 'react';

import {t} from '@/i18n';
import type {WithdrawalConfiguration, WithdrawalMethodSettings} from '@/services/records';

import {AcceptedCreditCards} from '../shared/cardBrands';
import {withdrawalMethodConfigs, type MethodKey, type MethodOverrides} from './methodConfigs';

export type WithdrawalMethodOption = MethodKey &
  MethodOverrides &
  Partial<WithdrawalMethodSettings> & {
    title: string;
    subtitle: string;
    icon?: ReactElement;
    extraIcons?: ReactElement[];
    isVisible: boolean;
  };

const brandsOf = (acceptedCards: WithdrawalMethodSettings['acceptedCards']) =>
  acceptedCards && [<AcceptedCreditCards key="brands" acceptedCards={acceptedCards} />];

export const getMethodSettings = ({withdrawalMethods}: Partial<WithdrawalConfiguration>, row: MethodKey) =>
  withdrawalMethods?.[row.account]?.[row.paymentMethod];

const accountsOf = ({withdrawalAccounts}: Partial<WithdrawalConfiguration>, row: MethodKey) =>
  withdrawalAccounts?.[row.account]?.[row.paymentMethod] ?? [];

/** Those that money can be sent to. */
export const getDebitCards = ({withdrawalAccounts}: Partial<WithdrawalConfiguration>) =>
  withdrawalAccounts?.PAYSAFE?.debit_card ?? [];

/** Every method as the server describes it, the preferred ones first. Those that this player can't use are hidden. */
export function getWithdrawalMethods(configuration: Partial<WithdrawalConfiguration>, isVerified: boolean) {
  const methods = Object.values(withdrawalMethodConfigs)
    .flatMap(way => way.getButtonConfigs())
    .map(({textKey, overrides, ...row}): WithdrawalMethodOption => {
      const settings = getMethodSettings(configuration, row);
      const method = {
        title: t(textKey),
        // Most have none yet. One that is added to the texts needs no new client.
        subtitle: t(`${textKey}Subtitle`, ''),
        extraIcons: brandsOf(settings?.acceptedCards),
        ...row,
        ...settings,
        ...overrides,
      };
      const isVisible =
        method.isEnabled === true &&
        (isVerified || !method.requiresVerification) &&
        (!method.requiresWithdrawalAccount || accountsOf(configuration, row).length > 0);
      return {...method, isVisible};
    });
  return methods.sort((one, other) => (other.priority ?? 0) - (one.priority ?? 0));
}
