import {act, renderHook} from '@testing-library/react-native';

import {wrapper} from '@/testing/providers';
import {useAppState} from './useAppState';
import {useKeyboardHeight} from './useKeyboardHeight';
import {useLogSearch} from '@/components/contests/useLogSearch';

const sandbox = globalThis.__sandbox!;

beforeEach(() => {
  sandbox.reset();
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

test('a screen hears that the client comes back or leaves, also after its reactions have changed', () => {
  sandbox.setResult('appState.current', 'active');
  const heard: string[] = [];
  const {rerender, unmount} = renderHook(
    ({name}: {name: string}) =>
      useAppState({
        onReturnToForeground: () => heard.push(`${name} back`),
        onBackground: name === 'a' ? () => heard.push(`${name} away`) : undefined,
      }),
    {initialProps: {name: 'a'}},
  );
  const change = (...states: string[]) =>
    states.forEach(state => sandbox.emitEvent('appState.onChange', state));

  change('inactive', 'active', 'inactive', 'background');
  rerender({name: 'b'});
  change('active', 'background');
  unmount();
  change('active');
  expect(heard).toEqual(['a back', 'a away', 'b back']);
});

test('the keyboard height follows at once when it opens and after a rest when it changes or closes', () => {
  const {result} = renderHook(useKeyboardHeight);
  const frames = (from: number, to: number) => ({
    startCoordinates: {screenY: 800 - from},
    endCoordinates: {screenY: 800 - to, height: to || 300},
  });
  const deliver = (event: string, change: object) =>
    act(() => sandbox.emitEvent(`keyboard.${event}`, change));
  const rest = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));

  deliver('onShow', frames(0, 300));
  expect(result.current).toBe(300);

  deliver('onShow', frames(300, 340));
  rest(99);
  deliver('onShow', frames(340, 350));
  rest(99);
  expect(result.current).toBe(300);
  rest(1);
  expect(result.current).toBe(350);

  deliver('onShow', frames(350, 290));
  rest(100);
  expect(result.current).toBe(290);

  deliver('onHide', frames(290, 0));
  expect(result.current).toBe(290);
  rest(100);
  expect(result.current).toBe(0);

  deliver('onHide', {endCoordinates: {screenY: 0}});
  deliver('onShow', frames(0, 300));
  rest(100);
  expect(result.current).toBe(0);
});

test('a search is reported when the keyboard goes, with the words of that moment', () => {
  const {rerender} = renderHook(useLogSearch, {wrapper, initialProps: {searchKey: 'mlb', searchTerm: 'Jo'}});
  const hide = () => sandbox.emitEvent('keyboard.onHide', {});
  rerender({searchKey: 'mlb', searchTerm: 'Jones'});
  expect(sandbox.getCalls('analytics.logSearch')).toEqual([]);
  hide();
  rerender({searchKey: '', searchTerm: 'Smith'});
  hide();
  rerender({searchKey: 'mlb', searchTerm: ''});
  hide();
  expect(sandbox.getCalls('analytics.logSearch')).toEqual([['mlb-Jones'], ['Smith']]);
});
