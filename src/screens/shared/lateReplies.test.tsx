import {act, renderHook} from '@testing-library/react-native';

import {startSandbox, type Sandbox} from '../../../sandbox/server';

import {wrapper} from '@/services/testing/providers';
import {clientBackendService} from '@/services/ClientBackendService';
import {resetAllStateAction, store} from '@/store';
import {setUserId} from '@/store/authentication';

import {useGetLevels} from '../lobby/useGetLevels';
import {useFetchEntries} from '../pickem/useFetchEntries';
import {useFetchWalletBalance} from '../wallet/useFetchWalletBalance';

let sandbox: Sandbox;
beforeAll(async () => {
  sandbox = await startSandbox();
  clientBackendService.setBaseURL({url: sandbox.url});
});
afterAll(() => sandbox.close());

const useLoads = () => ({...useFetchWalletBalance(), ...useGetLevels(), ...useFetchEntries()});
type Loads = ReturnType<typeof useLoads>;

test.each<[string, string, (loads: Loads) => Promise<unknown>, object]>([
  [
    'amounts',
    '/api/v1/wallet/user/u1/balance',
    ({fetchWalletBalance}) => fetchWalletBalance(),
    {currentBalance: 500},
  ],
  ['levels', '/api/v1/loyalty/levels/user/u1', ({getLevels}) => getLevels(), {global: {_id: 'global'}}],
  [
    'entries',
    '/api/v1/entries/user/u1/live',
    ({fetchEntries}) => fetchEntries({}),
    {entries: [{_id: 'e1', userId: 'u1'}]},
  ],
])('%s that arrive after a log-out are not shown to the next player', async (_, path, load, body) => {
  store.dispatch(setUserId({userId: 'u1'}));
  const signedIn = store.getState();
  const {result} = renderHook(useLoads, {wrapper});
  sandbox.control.next('GET', path, {status: 200, body, times: 2});

  await act(() => load(result.current));
  expect(store.getState()).not.toEqual(signedIn);

  await act(async () => {
    const reply = load(result.current);
    store.dispatch(resetAllStateAction());
    store.dispatch(setUserId({userId: 'u2'}));
    await reply;
  });
  expect(store.getState()).toEqual({...signedIn, authentication: {...signedIn.authentication, userId: 'u2'}});
});
