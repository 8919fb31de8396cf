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

type Press = {pay: DepositScreenMethod} | {addCard: CardCategory};

export type DepositMethodOption = DepositMethodSettings & {
  title: string;
  subtitle: string;
  icon: ReactElement;
  extraIcons?: ReactElement[];
  press: Press;
};

type Row = Pick<DepositMethodOption, 'icon' | 'extraIcons' | 'press'> & {
  textKey: string;
  settings?: DepositMethodSettings;
};

const brands = (acceptedCards: string[]) => [
  <AcceptedCreditCards key="brands" acceptedCards={acceptedCards} />,
];

/** In the order of methods to which the server gives the same priority. */
const rowsOf = ({
  methods: {MONEYLINE, PAYSAFE, PAYPAL},
  paysafe,
}: Pick<DepositOptions, 'methods' | 'paysafe'>): Row[] => [
  {
    textKey: 'ach',
    icon: <PayNearMeIcon width={scaledWidth(24)} />,
    extraIcons: renderBankIcons(),
    press: {pay: PaymentMethod.ACH},
    settings: MONEYLINE?.ach,
  },
  {
    textKey: 'creditCard',
    icon: <GenericCardIcon width={scaledWidth(24)} color={COLORS.PRIMARY_TEXT} />,
    extraIcons: brands(paysafe.acceptedCards),
    press: {addCard: PaymentMethodType.CREDIT_CARD},
    settings: PAYSAFE?.credit_card,
  },
  {
    textKey: 'debitCard',
    icon: <GenericCardIcon width={scaledWidth(24)} color={COLORS.PRIMARY_TEXT} />,
    extraIcons: brands(paysafe.acceptedDebitCards),
    press: {addCard: PaymentMethodType.DEBIT_CARD},
    settings: PAYSAFE?.debit_card,
  },
  {
    textKey: 'paypal',
    icon: <PayPalIcon width={scaledWidth(24)} />,
    press: {pay: PaymentMethod.PAYPAL},
    settings: PAYPAL?.paypal,
  },
  {
    textKey: 'venmo',
    icon: <Venmo width={scaledWidth(24)} />,
    press: {pay: PaymentMethod.VENMO},
    settings: MONEYLINE?.venmo,
  },
];

/** The methods that are open, the preferred ones first. What the server says of one wins over the client's own. */
export const getDepositMethods = (offer: Pick<DepositOptions, 'methods' | 'paysafe'>) =>
  rowsOf(offer)
    .map(({textKey, settings, ...row}): DepositMethodOption => ({
      title: t(`wallet.paymentMethod.${textKey}.button`),
      // Most have none yet. One that is added to the texts needs no new client.
      subtitle: t(`wallet.paymentMethod.${textKey}.buttonSubtitle`, ''),
      ...row,
      ...settings,
    }))
    .filter(({isEnabled}) => isEnabled === true)
    .sort((one, other) => (other.priority ?? 0) - (one.priority ?? 0));
