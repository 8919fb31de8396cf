/*
 * Builds the list of payment methods that the deposit screen can offer. `getMethodConfigs` pairs
 * each method's icons and action with its server settings, and `getDepositMethods` adds translated
 * texts, lays the settings over them, then filters and sorts. Texts are looked up on each call, so
 * translations must be loaded before.
 */
import type {ReactElement} from 'react';

import {GenericCardIcon, PayNearMeIcon, PayPalIcon, Venmo} from '@/components';
import {PaymentMethod} from '@/constants/payments';
import {PaymentMethodType} from '@/constants/schema';
import {t} from '@/i18n';
import type {DepositMethodSettings} from '@/services/records';
import {COLORS, scaledWidth} from '@/theme';

import {renderBankIcons} from '../shared/renderBankIcons';
import {AcceptedCreditCards} from '../shared/cardBrands';
import type {DepositOptions} from './depositOptions';
import type {CardCategory, DepositScreenMethod} from './types';

/** `pay` starts a deposit, and `addCard` opens the form for a new card. */
type MethodAction = {pay: DepositScreenMethod} | {addCard: CardCategory};

/**
 * `isEnabled` and `priority` come from the server settings. The highest priority is listed first,
 * and a missing one counts as 0.
 */
export type DepositMethodOption = DepositMethodSettings & {
  /**
   * Translated text, unless the settings contain a title, which then wins.
   */
  title: string;
  /**
   * Empty if neither the translations nor the settings provide one.
   */
  subtitle: string;
  icon: ReactElement;
  /**
   * Bank icons or card brands. PayPal and Venmo have none.
   */
  extraIcons?: ReactElement[];
  action: MethodAction;
};

/**
 * Keeps `settings` apart from the app's own values so that `getDepositMethods` can spread them
 * last and let them override.
 */
type MethodConfig = Pick<DepositMethodOption, 'icon' | 'extraIcons' | 'action'> & {
  /**
   * Middle part of the translation keys: `ach` leads to `wallet.paymentMethod.ach.button`. It
   * isn't copied to the finished option.
   */
  textKey: string;
  /**
   * Undefined if the configuration lacks the provider or the method. The option then has no
   * `isEnabled` and is filtered out.
   */
  settings?: DepositMethodSettings;
};

/**
 * Returns an array to fit `extraIcons`, although a single element receives all the brands. React
 * needs the key because the element sits in an array.
 */
const renderCardBrands = (acceptedCards: string[]) => [
  <AcceptedCreditCards key="brands" acceptedCards={acceptedCards} />,
];

/** Methods with the same priority appear in this order. */
const getMethodConfigs = ({
  methods: {MONEYLINE, PAYSAFE, PAYPAL},
  paysafe,
}: Pick<DepositOptions, 'methods' | 'paysafe'>): MethodConfig[] => [
  {
    textKey: 'ach',
    icon: <PayNearMeIcon width={scaledWidth(24)} />,
    extraIcons: renderBankIcons(),
    action: {pay: PaymentMethod.ACH},
    settings: MONEYLINE?.ach,
  },
  {
    textKey: 'creditCard',
    icon: <GenericCardIcon width={scaledWidth(24)} color={COLORS.PRIMARY_TEXT} />,
    extraIcons: renderCardBrands(paysafe.acceptedCards),
    action: {addCard: PaymentMethodType.CREDIT_CARD},
    settings: PAYSAFE?.credit_card,
  },
  {
    textKey: 'debitCard',
    icon: <GenericCardIcon width={scaledWidth(24)} color={COLORS.PRIMARY_TEXT} />,
    extraIcons: renderCardBrands(paysafe.acceptedDebitCards),
    action: {addCard: PaymentMethodType.DEBIT_CARD},
    settings: PAYSAFE?.debit_card,
  },
  {
    textKey: 'paypal',
    icon: <PayPalIcon width={scaledWidth(24)} />,
    action: {pay: PaymentMethod.PAYPAL},
    settings: PAYPAL?.paypal,
  },
  {
    textKey: 'venmo',
    icon: <Venmo width={scaledWidth(24)} />,
    action: {pay: PaymentMethod.VENMO},
    settings: MONEYLINE?.venmo,
  },
];

/** Returns the enabled methods, sorted by priority. Settings from the server override the app's defaults. */
export const getDepositMethods = (options: Pick<DepositOptions, 'methods' | 'paysafe'>) =>
  getMethodConfigs(options)
    .map(({textKey, settings, ...config}): DepositMethodOption => ({
      title: t(`wallet.paymentMethod.${textKey}.button`),
      // Subtitles are optional. The server can add one to the translations without an app update.
      subtitle: t(`wallet.paymentMethod.${textKey}.buttonSubtitle`, ''),
      ...config,
      ...settings,
    }))
    .filter(({isEnabled}) => isEnabled === true)
    .sort((a, b) => (b.priority ?? 0) - (a.priority ?? 0));
