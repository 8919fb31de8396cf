import {act, renderHook} from '@testing-library/react-native';

import {useFetchEntries} from '@/screens/entries/useFetchEntries';
import {resetAllStateAction, store} from '@/store';
import {setUserId} from '@/store/authentication';
import {setUser} from '@/store/user';
import {prepareBackend} from '@/testing/backend';
import {wrapper} from '@/testing/providers';

import {useReferralLink} from '../accounts/profile/useReferralLink';
import {useUpdateUsername} from '../accounts/profile/useUpdateUsername';
import {useUpdateEmail} from '../accounts/useUpdateEmail';
import {FCMService} from '../background/FCMService';
import {useGetLevels} from '../lobby/useGetLevels';
import {useFetchWalletBalance} from '../wallet/useFetchWalletBalance';

const backend = prepareBackend();

const useOperations = () => ({
  ...useFetchWalletBalance(),
  ...useGetLevels(),
  ...useFetchEntries(),
  ...useUpdateEmail(),
  ...useUpdateUsername(),
  ...useReferralLink(),
});
type Operations = ReturnType<typeof useOperations>;

function signIn(userId: string) {
  store.dispatch(resetAllStateAction());
  store.dispatch(setUserId({userId}));
  store.dispatch(setUser({_id: userId, profile: {}}));
  return store.getState();
}

test.each<[string, string, (operations: Operations) => Promise<unknown>, object]>([
  [
    'the balance',
    'GET /api/v1/wallet/user/u1/balance',
    ({fetchWalletBalance}) => fetchWalletBalance(),
    {currentBalance: 500},
  ],
  [
    'loyalty levels',
    'GET /api/v1/loyalty/levels/user/u1',
    ({getLevels}) => getLevels(),
    {global: {_id: 'global'}},
  ],
  [
    'entries',
    'GET /api/v1/entries/user/u1/live',
    ({fetchEntries}) => fetchEntries({}),
    {entries: [{_id: 'e1', userId: 'u1'}]},
  ],
  [
    'an updated email address',
    'PATCH /api/v1/users/u1',
    ({updateEmail}) => updateEmail('u1@example.test'),
    {},
  ],
  ['an updated username', 'PATCH /api/v1/users/u1', ({updateUsername}) => updateUsername('u1_renamed'), {}],
  [
    'a referral link',
    'GET /api/v1/users/u1/referral',
    ({fetchLink}) => fetchLink().catch(() => {}),
    {link: 'u1'},
  ],
  [
    'a push registration',
    'PATCH /api/v1/users/u1',
    () => FCMService.getInstance().updateUserFCMToken(`token ${Date.now()}`),
    {},
  ],
])(
  'a response with %s is ignored without an error report when it arrives after logout',
  async (_, route, run, body) => {
    const initialState = signIn('u1');
    const {result} = renderHook(useOperations, {wrapper});
    const [method = '', path = ''] = route.split(' ');
    backend.control.mockNextResponse(method, path, {status: 200, body, times: 2});

    await act(() => run(result.current));
    expect(store.getState()).not.toEqual(initialState);

    await act(async () => {
      const response = run(result.current);
      const nextPlayerState = signIn('u2');
      globalThis.__sandbox?.reset();
      await response;
      expect(store.getState()).toEqual(nextPlayerState);
      expect(globalThis.__sandbox?.getCalls('crashReports.recordError')).toEqual([]);
    });
  },
);
