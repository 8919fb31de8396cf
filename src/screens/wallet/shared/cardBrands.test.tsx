/*
 * Checks through the deposit and withdrawal method lists that accepted card types become at most
 * four distinct brand logos. Both cases feed the same types to their own list builder and render
 * the resulting `extraIcons`.
 */
import {render, screen} from '@testing-library/react-native';

import {AmexIcon, DiscoverIcon, JCBIcon, MasterCardIcon, VisaIcon} from '@/components';
import {wrapper} from '@/testing/providers';

import {getDepositMethods} from '../deposits/methods';
import {toDepositOptions} from '../deposits/depositOptions';
import {getWithdrawalMethods} from '../withdrawals/methods';

/**
 * VI, VD and VE share the Visa logo, so these seven types make five brands, and JC comes fifth.
 */
const acceptedCards = ['VI', 'VD', 'VE', 'MC', 'AM', 'DI', 'JC'];
const methodSettings = {isEnabled: true, acceptedCards};
const {paysafe} = toDepositOptions({});

test.each([
  [
    'deposit',
    () =>
      getDepositMethods({
        methods: {PAYSAFE: {credit_card: methodSettings}},
        paysafe: {...paysafe, acceptedCards},
      }),
  ],
  [
    'withdrawal',
    () => getWithdrawalMethods({withdrawalMethods: {PAYSAFE: {debit_card: methodSettings}}}, true),
  ],
])(
  'the %s methods show the logos of the first four accepted card brands without duplicates',
  (_, getMethods) => {
    // A method may have no `extraIcons`, and then adds nothing.
    render(<>{getMethods().flatMap(({extraIcons}) => extraIcons ?? [])}</>, {wrapper});
    const iconCounts = [VisaIcon, MasterCardIcon, AmexIcon, DiscoverIcon, JCBIcon].map(
      icon => screen.UNSAFE_queryAllByType(icon).length,
    );
    expect(iconCounts).toEqual([1, 1, 1, 1, 0]);
  },
);
