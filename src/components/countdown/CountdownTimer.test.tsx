import {act, render, screen} from '@testing-library/react-native';
import {View} from 'react-native';

import {VisibilityProvider} from '@/platform/visibility';

import {clock} from './clock';
import {CountdownTimer} from './CountdownTimer';
import {formatTimeLeft} from './timeLeft';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
const now = new Date('2026-03-01T12:00:00Z').getTime();

beforeEach(() => jest.useFakeTimers({now}));
afterEach(() => jest.useRealTimers());

test.each([
  ['past', -HOUR, undefined, '00:00:00'],
  ['59.9 seconds', 59.9 * SECOND, undefined, '00:00:59'],
  ['three days', 72 * HOUR, undefined, '72:00:00'],
  ['100 hours', 100 * HOUR + 5 * MINUTE + SECOND, 0, '100:05:01'],
  ['not more than the threshold', 48 * HOUR + 59 * MINUTE, 48, '48:59:00'],
  ['more than the threshold', 49 * HOUR, 48, '2 Days'],
  ['almost three days', 71 * HOUR, 48, '2 Days'],
])('%s', (_name, left, threshold, text) => {
  expect(formatTimeLeft(new Date(now + left), threshold)).toBe(text);
});

test('a date that cannot be read counts as past', () => {
  expect(formatTimeLeft('soon')).toBe('00:00:00');
});

test('it counts down, ends once, and starts again for a new date', () => {
  const onEnd = jest.fn();
  const tick = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * SECOND));
  const {rerender} = render(<CountdownTimer endDate={new Date(now + 2500)} onEnd={onEnd} />);
  expect(screen.getByText('00:00:02')).toBeOnTheScreen();

  // Callers may draw it again with an equal date more often than it ticks.
  for (let i = 0; i < 4; i++) {
    tick(0.5);
    rerender(<CountdownTimer endDate={new Date(now + 2500)} onEnd={onEnd} />);
  }
  expect(screen.getByText('00:00:00')).toBeOnTheScreen();
  expect(onEnd).not.toHaveBeenCalled();

  tick(5);
  expect(onEnd).toHaveBeenCalledTimes(1);

  rerender(<CountdownTimer endDate={new Date(now + MINUTE)} onEnd={onEnd} />);
  expect(screen.getByText('00:00:53')).toBeOnTheScreen();
  tick(1);
  expect(screen.getByText('00:00:52')).toBeOnTheScreen();
});

test('it leaves out no second on phones, whose timers come a frame late', () => {
  for (const name of ['setTimeout', 'setInterval'] as const) {
    const start = global[name];
    jest.spyOn(global, name).mockImplementation((...[react, delay = 0]) => start(react, delay + 17));
  }
  const seconds: number[] = [];
  const stop = clock.subscribe(() => seconds.push(Math.trunc((clock.now() - now) / SECOND)));
  jest.advanceTimersByTime(90.5 * SECOND);
  stop();
  jest.restoreAllMocks();
  expect(seconds).toEqual(Array.from({length: 90}, (_, index) => index + 1));
});

test('those to the same moment say the same, whenever they came into sight', () => {
  const show = (...names: string[]) => (
    <View>
      {names.map(name => (
        <CountdownTimer key={name} endDate={new Date(now + MINUTE)} />
      ))}
    </View>
  );
  const {rerender} = render(show('first'));
  act(() => jest.advanceTimersByTime(1400));
  rerender(show('first', 'second'));
  expect(screen.getAllByText('00:00:59')).toHaveLength(2);
  act(() => jest.advanceTimersByTime(600));
  expect(screen.getAllByText('00:00:58')).toHaveLength(2);
});

test('out of sight it rests, has the right time as soon as it is seen, and ends all the same', () => {
  const onEnd = jest.fn();
  const show = (isShown: boolean) => (
    <VisibilityProvider isShown={isShown}>
      <CountdownTimer endDate={new Date(now + MINUTE)} onEnd={onEnd} />
    </VisibilityProvider>
  );
  const {rerender} = render(show(true));
  rerender(show(false));
  act(() => jest.advanceTimersByTime(20 * SECOND));
  expect(screen.getByText('00:01:00')).toBeOnTheScreen();
  rerender(show(true));
  expect(screen.getByText('00:00:40')).toBeOnTheScreen();

  rerender(show(false));
  act(() => jest.advanceTimersByTime(41 * SECOND));
  expect(onEnd).toHaveBeenCalledTimes(1);
});

test('what ended while the phone slept is over as soon as the player is back', () => {
  const onEnd = jest.fn();
  render(<CountdownTimer endDate={new Date(now + MINUTE)} onEnd={onEnd} />);
  jest.setSystemTime(now + HOUR);
  act(() => globalThis.__sandbox!.emitEvent('appState.onChange', 'active'));
  expect(onEnd).toHaveBeenCalledTimes(1);
  act(() => jest.advanceTimersByTime(2 * MINUTE));
  expect(onEnd).toHaveBeenCalledTimes(1);
});
