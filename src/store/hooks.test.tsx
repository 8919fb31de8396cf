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

/** Renders the hook, and returns a list to which each render adds the hook's value. */
function collectRenders<Value>(useValue: () => Value) {
  const renders: Value[] = [];
  renderHook(() => renders.push(useValue()), {wrapper});
  return renders;
}

test('actions dispatched synchronously cause only one re-render', async () => {
  store.dispatch(setEmail({email: 'somebody@zarn.test'}));
  const renders = collectRenders(() => [
    useReduxSelector(selectAccessToken),
    useReduxSelector(selectUserId),
    useReduxSelector(selectRegistrationEmail),
  ]);
  const {result} = renderHook(useAppDispatch, {wrapper});

  // Dispatches outside of `act`, which would always batch the updates.
  Reflect.set(globalThis, 'IS_REACT_ACT_ENVIRONMENT', false);
  result.current(setTokens({accessToken: 'access', refreshToken: 'refresh'}));
  result.current(setUserId({userId: 'u1'}));
  result.current(resetRegistration());
  await new Promise(resolve => setTimeout(resolve, 20));
  Reflect.set(globalThis, 'IS_REACT_ACT_ENVIRONMENT', true);

  expect(renders).toEqual([
    [null, '', 'somebody@zarn.test'],
    ['access', 'u1', ''],
  ]);
});

test('useReduxSelector re-renders only when the selected value changes', () => {
  const renders = collectRenders(() => useReduxSelector(selectUserId));
  act(() => void store.dispatch(setEmail({email: 'somebody@zarn.test'})));
  act(() => void store.dispatch(setUserId({userId: 'u2'})));
  expect(renders).toEqual(['u1', 'u2']);
});

test("useReduxSelector doesn't re-render when a selector returns a new but equal value", () => {
  store.dispatch(setHasDeposited({hasDeposited: '2026-12-01T10:00:00Z'}));
  const scope = {contestId: 'c1', contestRenderType: 'multiLine'} as const;
  const renders = collectRenders(() => [
    useReduxSelector(selectHasDeposited),
    useReduxSelector(selectRewardCountByType),
    useReduxSelector(selectMultiLinePrizeProperties(scope)),
  ]);
  act(() => void store.dispatch(setEmail({email: 'nobody@zarn.test'})));
  expect(renders).toHaveLength(1);
});

test('useReduxSelector logs no warning for inline selectors that return a new object on each call', () => {
  const consoleSpies = [jest.spyOn(console, 'warn'), jest.spyOn(console, 'error')];
  store.dispatch(setUserBalance({currentBalance: 500}));
  const renders = collectRenders(() => useReduxSelector(state => selectUserBalance(state)));
  act(() => void store.dispatch(setUserBalance({currentBalance: 900})));

  expect(renders.map(balance => balance?.currentBalance)).toEqual([500, 900]);
  for (const spy of consoleSpies) expect(spy).not.toHaveBeenCalled();
});
