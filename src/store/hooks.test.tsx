import {act, renderHook} from '@testing-library/react-native';
import {wrapper} from '@/testing/providers';
import {setTokens, setUserId} from './authentication';
import {useAppDispatch, useReduxSelector} from './hooks';
import {resetRegistration, setEmail} from './registration';
import {
  selectAccessToken,
  selectHasDeposited,
  selectMultiLinePrizeProperties,
  selectRegistrationEmail,
  selectRewardCountByType,
  selectUserBalance,
  selectUserId,
} from './selectors';
import {setHasDeposited} from './settings';
import {store} from './store';
import {setUserBalance} from './user';

/** Everything that a component saw, render by render. */
function rendersOf<Value>(useValue: () => Value) {
  const seen: Value[] = [];
  renderHook(() => seen.push(useValue()), {wrapper});
  return seen;
}

test('actions dispatched together are seen as one change', async () => {
  store.dispatch(setEmail({email: 'somebody@zarn.test'}));
  const seen = rendersOf(() => [
    useReduxSelector(selectAccessToken),
    useReduxSelector(selectUserId),
    useReduxSelector(selectRegistrationEmail),
  ]);
  const {result} = renderHook(useAppDispatch, {wrapper});

  // Outside of act, which would hold back every render to its end.
  Reflect.set(globalThis, 'IS_REACT_ACT_ENVIRONMENT', false);
  result.current(setTokens({accessToken: 'access', refreshToken: 'refresh'}));
  result.current(setUserId({userId: 'u1'}));
  result.current(resetRegistration());
  await new Promise(resolve => setTimeout(resolve, 20));
  Reflect.set(globalThis, 'IS_REACT_ACT_ENVIRONMENT', true);

  expect(seen).toEqual([
    [null, '', 'somebody@zarn.test'],
    ['access', 'u1', ''],
  ]);
});

test('a reader renders again only when its own value changed', () => {
  const seen = rendersOf(() => useReduxSelector(selectUserId));
  act(() => void store.dispatch(setEmail({email: 'somebody@zarn.test'})));
  act(() => void store.dispatch(setUserId({userId: 'u2'})));
  expect(seen).toEqual(['u1', 'u2']);
});

test('what is built anew on each call and equals the last result draws nobody again', () => {
  store.dispatch(setHasDeposited({hasDeposited: '2026-12-01T10:00:00Z'}));
  const scope = {contestId: 'c1', contestRenderType: 'multiLine'} as const;
  const seen = rendersOf(() => [
    useReduxSelector(selectHasDeposited),
    useReduxSelector(selectRewardCountByType),
    useReduxSelector(selectMultiLinePrizeProperties(scope)),
  ]);
  act(() => void store.dispatch(setEmail({email: 'nobody@zarn.test'})));
  expect(seen).toHaveLength(1);
});

test('a selector may be made anew on each render and give a new record on each call', () => {
  const complaints = [jest.spyOn(console, 'warn'), jest.spyOn(console, 'error')];
  store.dispatch(setUserBalance({currentBalance: 500}));
  const seen = rendersOf(() => useReduxSelector(state => selectUserBalance(state)));
  act(() => void store.dispatch(setUserBalance({currentBalance: 900})));

  expect(seen.map(balance => balance?.currentBalance)).toEqual([500, 900]);
  for (const complaint of complaints) expect(complaint).not.toHaveBeenCalled();
});
