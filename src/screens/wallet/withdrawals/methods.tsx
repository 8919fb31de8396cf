import {t} from '@/i18n';
import type {WithdrawalConfiguration, WithdrawalMethodSettings} from '@/services/records';

import {AcceptedCreditCards} from '../shared/cardBrands';
import {withdrawalMethodConfigs, type MethodButton, type MethodKey} from './methodConfigs';

export type WithdrawalMethodOption = MethodButton &
  Partial<WithdrawalMethodSettings> & {title: string; subtitle: string; isVisible: boolean};

export const getMethodSettings = (
  {withdrawalMethods}: Partial<WithdrawalConfiguration>,
  {account, paymentMethod}: MethodKey,
) => withdrawalMethods?.[account]?.[paymentMethod];

export const getDebitCards = ({withdrawalAccounts}: Partial<WithdrawalConfiguration>) =>
  withdrawalAccounts?.PAYSAFE?.debit_card ?? [];

/** Returns all withdrawal methods, sorted by priority. `isVisible` is false for methods that the player can't use. */
export function getWithdrawalMethods(configuration: Partial<WithdrawalConfiguration>, isVerified: boolean) {
  const buttons = Object.values(withdrawalMethodConfigs).flatMap(({getButtons}) => getButtons());
  const methods = buttons.map((button): WithdrawalMethodOption => {
    const settings = getMethodSettings(configuration, button);
    const acceptedCards = settings?.acceptedCards;
    const method = {
      title: t(button.textKey),
      // Subtitles are optional. The server can add one to the translations without an app update.
      subtitle: t(`${button.textKey}Subtitle`, ''),
      extraIcons: acceptedCards && [<AcceptedCreditCards key="brands" acceptedCards={acceptedCards} />],
      ...settings,
      // The button's own settings take precedence over the server's.
      ...button,
    };

    const isIdentitySufficient = isVerified || !method.requiresVerification;
    const savedAccounts = configuration.withdrawalAccounts?.[button.account]?.[button.paymentMethod] ?? [];
    const hasRequiredAccount = !method.requiresWithdrawalAccount || savedAccounts.length > 0;
    const isVisible = method.isEnabled === true && isIdentitySufficient && hasRequiredAccount;
    return {...method, isVisible};
  });
  return methods.sort((a, b) => (b.priority ?? 0) - (a.priority ?? 0));
}
