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

export const getMethodSettings = (
  {withdrawalMethods}: Partial<WithdrawalConfiguration>,
  {account, paymentMethod}: MethodKey,
) => withdrawalMethods?.[account]?.[paymentMethod];

export const getDebitCards = ({withdrawalAccounts}: Partial<WithdrawalConfiguration>) =>
  withdrawalAccounts?.PAYSAFE?.debit_card ?? [];

/** Returns all withdrawal methods, sorted by priority. `isVisible` is false for methods that the player can't use. */
export function getWithdrawalMethods(configuration: Partial<WithdrawalConfiguration>, isVerified: boolean) {
  const buttonConfigs = Object.values(withdrawalMethodConfigs).flatMap(config => config.getButtonConfigs());
  const methods = buttonConfigs.map(({textKey, overrides, ...button}): WithdrawalMethodOption => {
    const settings = getMethodSettings(configuration, button);
    const acceptedCards = settings?.acceptedCards;
    const method = {
      title: t(textKey),
      // Subtitles are optional. The server can add one to the translations without an app update.
      subtitle: t(`${textKey}Subtitle`, ''),
      extraIcons: acceptedCards && [<AcceptedCreditCards key="brands" acceptedCards={acceptedCards} />],
      ...button,
      ...settings,
      ...overrides,
    };

    const isIdentitySufficient = isVerified || !method.requiresVerification;
    const savedAccounts = configuration.withdrawalAccounts?.[button.account]?.[button.paymentMethod] ?? [];
    const hasRequiredAccount = !method.requiresWithdrawalAccount || savedAccounts.length > 0;
    const isVisible = method.isEnabled === true && isIdentitySufficient && hasRequiredAccount;
    return {...method, isVisible};
  });
  return methods.sort((a, b) => (b.priority ?? 0) - (a.priority ?? 0));
}
