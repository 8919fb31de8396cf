import {act, renderHook} from '@testing-library/react-native';

import {wrapper} from '@/testing/providers';
import {configService} from '@/services/ConfigService';
import {resetAllStateAction, store} from '@/store';
import {setTokens} from '@/store/authentication';
import {setHasDeposited} from '@/store/settings';
import {setUser} from '@/store/user';

import {useUpdateGAUserProperties} from './useUpdateGAUserProperties';

const sandbox = globalThis.__sandbox!;
const newcomer = {
  isVerified: 'false',
  role: 'player',
  marketingPush: 'false',
  hasPlayed: 'false',
  hasDeposited: 'false',
};

test('analytics follows what changes about the player, and hears nothing of visitors', () => {
  sandbox.reset();
  store.dispatch(resetAllStateAction());
  Object.assign(configService, {
    currentConfig: {defaults: {adminRoles: ['admin', 'staff'], internalTesterRoles: ['tester']}},
  });
  renderHook(useUpdateGAUserProperties, {wrapper});
  const told = () => sandbox.getCalls('analytics.setUserProperties').flat();
  expect(told()).toEqual([]);

  act(() => void store.dispatch(setTokens({accessToken: 'access', refreshToken: 'refresh'})));
  expect(told()).toEqual([newcomer]);

  act(() => void store.dispatch(setHasDeposited({hasDeposited: '2026-01-01T00:00:00.000Z'})));
  expect(told().at(-1)).toEqual({...newcomer, hasDeposited: '1767225600000'});

  const withRoles = (...roles: string[]) => act(() => void store.dispatch(setUser({_id: 'u1', roles})));
  withRoles('admin', 'tester');
  expect(told().at(-1)).toMatchObject({role: 'internalTester'});
  withRoles('admin', 'tester', 'staff');
  expect(told().at(-1)).toMatchObject({role: 'admin'});
});
