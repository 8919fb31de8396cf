import {render, screen} from '@testing-library/react-native';

import {AmexIcon, DiscoverIcon, JCBIcon, MasterCardIcon, VisaIcon} from '@/components';
import {wrapper} from '@/testing/providers';

import {getDepositMethods} from '../deposits/methods';
import {toDepositOptions} from '../deposits/depositOptions';
import {getWithdrawalMethods} from '../withdrawals/methods';

const acceptedCards = ['VI', 'VD', 'VE', 'MC', 'AM', 'DI', 'JC'];
const method = {isEnabled: true, acceptedCards};
const {paysafe} = toDepositOptions({});

test.each([
  [
    'deposit',
    () =>
      getDepositMethods({methods: {PAYSAFE: {credit_card: method}}, paysafe: {...paysafe, acceptedCards}}),
  ],
  ['withdraw', () => getWithdrawalMethods({withdrawalMethods: {PAYSAFE: {debit_card: method}}}, true)],
])('who wants to %s sees the first four brands of cards, each once', (_, methods) => {
  render(<>{methods().flatMap(({extraIcons}) => extraIcons ?? [])}</>, {wrapper});
  const shown = [VisaIcon, MasterCardIcon, AmexIcon, DiscoverIcon, JCBIcon].map(
    icon => screen.UNSAFE_queryAllByType(icon).length,
  );
  expect(shown).toEqual([1, 1, 1, 1, 0]);
});
