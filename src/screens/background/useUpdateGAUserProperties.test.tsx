/*
 * Runs the hook against the real store and checks which property sets reach the sandboxed
 * analytics call. The steps share one store and one mounted hook, so each dispatch adds to the
 * state that the steps before it left.
 */
import {act, renderHook} from '@testing-library/react-native';

import {wrapper} from '@/testing/providers';
import {configService} from '@/services/ConfigService';
import {resetAllStateAction, store} from '@/store';
import {setTokens} from '@/store/authentication';
import {setHasDeposited} from '@/store/settings';
import {setUser} from '@/store/user';

import {useUpdateGAUserProperties} from './useUpdateGAUserProperties';

const sandbox = globalThis.__sandbox!;
const newPlayerProperties = {
  isVerified: 'false',
  role: 'player',
  marketingPush: 'false',
  hasPlayed: 'false',
  hasDeposited: 'false',
};

test('useUpdateGAUserProperties sends changed properties of signed-in players, and nothing for visitors', () => {
  sandbox.reset();
  store.dispatch(resetAllStateAction());
  // The roles used below get their meaning from this configuration.
  Object.assign(configService, {
    currentConfig: {defaults: {adminRoles: ['admin', 'staff'], internalTesterRoles: ['tester']}},
  });
  renderHook(useUpdateGAUserProperties, {wrapper});
  const getSentProperties = () => sandbox.getCalls('analytics.setUserProperties').flat();
  expect(getSentProperties()).toEqual([]);

  act(() => void store.dispatch(setTokens({accessToken: 'access', refreshToken: 'refresh'})));
  expect(getSentProperties()).toEqual([newPlayerProperties]);

  act(() => void store.dispatch(setHasDeposited({hasDeposited: '2026-01-01T00:00:00.000Z'})));
  // Midnight UTC on 1 January 2026 is 1767225600000 milliseconds after the epoch, sent as a
  // string.
  expect(getSentProperties().at(-1)).toEqual({...newPlayerProperties, hasDeposited: '1767225600000'});

  const withRoles = (...roles: string[]) => act(() => void store.dispatch(setUser({_id: 'u1', roles})));
  withRoles('admin', 'tester');
  expect(getSentProperties().at(-1)).toMatchObject({role: 'internalTester'});
  // Holding `admin` alone still counted as a tester above. With both configured admin roles, the
  // player is reported as an admin.
  withRoles('admin', 'tester', 'staff');
  expect(getSentProperties().at(-1)).toMatchObject({role: 'admin'});
});
