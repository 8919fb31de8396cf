/*
 * Renders the whole header against the real store and the local English texts, and replaces only
 * `navigation.push`. Each test fills the store first, then renders and checks the texts, the
 * button labels and the screen that a press pushes.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';

import {i18nService, localResourceBundle} from '@/i18n';
import {navigation} from '@/platform/navigation';
import {wrapper} from '@/testing/providers';
import {resetAllStateAction, store} from '@/store';
import {setTokens} from '@/store/authentication';
import {setUserLevels} from '@/store/loyalty';
import {setRewards} from '@/store/rewards';
import {setUser, setUserBalance} from '@/store/user';

import {NavigationHeader} from './NavigationHeader';

/**
 * The mock returns a resolved promise because the header's code calls `catch` on the result of
 * `push`.
 */
const push = jest.spyOn(navigation, 'push').mockResolvedValue();
const show = () => render(<NavigationHeader componentId="lobby" />, {wrapper});

beforeAll(() => i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}}));
// The store and the mock are shared by all tests. `clearAllMocks` forgets earlier calls but keeps
// the mocked result, and the reset removes the previous test's player.
beforeEach(() => {
  jest.clearAllMocks();
  store.dispatch(resetAllStateAction());
});

test('the header has no buttons when no player is signed in', () => {
  show();
  expect(screen.queryAllByRole('button')).toEqual([]);
});

test.each([
  [0, ['$0', 'DEPOSIT']],
  [2500, ['$25']],
  [1250, ['$12.50']],
])(
  'the header shows a balance of %i cents and opens the deposit screen when the balance is pressed',
  async (currentBalance, texts) => {
    store.dispatch(setUserBalance({currentBalance, bonusBalance: 0, withdrawableBalance: 0}));
    show();
    texts.forEach(text => expect(screen.getByText(text)).toBeOnTheScreen());
    // The first text is the amount, so the rest is the number of deposit labels: 2 - 1 = 1 for a
    // zero balance and 1 - 1 = 0 otherwise.
    expect(screen.queryAllByText('DEPOSIT')).toHaveLength(texts.length - 1);

    // The async `act` lets pending promises settle, because the deposit screen is opened from a
    // callback given to the notification prompt.
    await act(async () => fireEvent.press(screen.getByRole('button', {name: /BALANCE/})));
    expect(push).toHaveBeenCalledWith('lobby', expect.objectContaining({name: '@wallet/depositFunds'}));
  },
);

test('the header opens the profile and shows how many rewards the player has', () => {
  store.dispatch(setTokens({accessToken: 'access', refreshToken: 'refresh'}));
  store.dispatch(setUser({_id: 'u1', profile: {}}));
  store.dispatch(
    setUserLevels({
      global: {
        _id: 'global',
        level: 2,
        percentage: 0.5,
        priority: 1,
        title: {i18nKey: ''},
        progressTitle: {i18nKey: ''},
      },
      boostedXP: true,
    }),
  );
  // The single reward makes one counter show 1 and leaves the others without an entry, which
  // covers the fallback to 0.
  const boost = {_id: 'r1', type: 'payoutBoost' as const, title: '', sortPriority: []};
  store.dispatch(setRewards({rewardsMap: {r1: boost}}));
  show();

  fireEvent.press(screen.getByRole('button', {name: 'Profile'}));
  expect(push).toHaveBeenCalledWith('lobby', expect.objectContaining({name: '@profile/home'}));

  expect(screen.getByText(/DOUBLE XP/)).toBeOnTheScreen();
  expect(screen.getByRole('button', {name: '1 PROFIT BOOST'})).toBeOnTheScreen();
  // The number 0 isn't drawn, so this counter is found by its accessibility label.
  expect(screen.getByRole('button', {name: '0 RISK-FREE TOKENS'})).toBeOnTheScreen();
});
