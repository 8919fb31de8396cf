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
  ['a past date', '00:00:00', -HOUR, undefined],
  ['59.9 seconds', '00:00:59', 59.9 * SECOND, undefined],
  ['three days', '72:00:00', 72 * HOUR, undefined],
  ['100 hours, 5 minutes, and 1 second', '100:05:01', 100 * HOUR + 5 * MINUTE + SECOND, 0],
  ['48 hours and 59 minutes with a threshold of 48 hours', '48:59:00', 48 * HOUR + 59 * MINUTE, 48],
  ['49 hours with a threshold of 48 hours', '2 Days', 49 * HOUR, 48],
  ['71 hours with a threshold of 48 hours', '2 Days', 71 * HOUR, 48],
])('formatTimeLeft formats %s as "%s"', (_name, text, timeLeft, threshold) => {
  expect(formatTimeLeft(new Date(now + timeLeft), threshold)).toBe(text);
});

test('formatTimeLeft treats an invalid date as past', () => {
  expect(formatTimeLeft('soon')).toBe('00:00:00');
});

test('CountdownTimer counts down, calls onEnd once, and restarts for a new date', () => {
  const onEnd = jest.fn();
  const tick = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * SECOND));
  const {rerender} = render(<CountdownTimer endDate={new Date(now + 2500)} onEnd={onEnd} />);
  expect(screen.getByText('00:00:02')).toBeOnTheScreen();

  // Re-renders with an equal date must not restart the timer.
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

test('the clock does not skip seconds if each timer fires a frame late', () => {
  for (const name of ['setTimeout', 'setInterval'] as const) {
    const startTimer = global[name];
    jest
      .spyOn(global, name)
      .mockImplementation((...[callback, delay = 0]) => startTimer(callback, delay + 17));
  }
  const seconds: number[] = [];
  const unsubscribe = clock.subscribe(() => seconds.push(Math.trunc((clock.now() - now) / SECOND)));
  jest.advanceTimersByTime(90.5 * SECOND);
  unsubscribe();
  jest.restoreAllMocks();
  expect(seconds).toEqual(Array.from({length: 90}, (_, index) => index + 1));
});

test('countdowns with the same end show the same time, even if they mounted at different times', () => {
  const renderTimers = (...names: string[]) => (
    <View>
      {names.map(name => (
        <CountdownTimer key={name} endDate={new Date(now + MINUTE)} />
      ))}
    </View>
  );
  const {rerender} = render(renderTimers('first'));
  act(() => jest.advanceTimersByTime(1400));
  rerender(renderTimers('first', 'second'));
  expect(screen.getAllByText('00:00:59')).toHaveLength(2);
  act(() => jest.advanceTimersByTime(600));
  expect(screen.getAllByText('00:00:58')).toHaveLength(2);
});

test('a hidden CountdownTimer stops updating until it is visible again, but still calls onEnd', () => {
  const onEnd = jest.fn();
  const renderTimer = (isShown: boolean) => (
    <VisibilityProvider isShown={isShown}>
      <CountdownTimer endDate={new Date(now + MINUTE)} onEnd={onEnd} />
    </VisibilityProvider>
  );
  const {rerender} = render(renderTimer(true));
  rerender(renderTimer(false));
  act(() => jest.advanceTimersByTime(20 * SECOND));
  expect(screen.getByText('00:01:00')).toBeOnTheScreen();
  rerender(renderTimer(true));
  expect(screen.getByText('00:00:40')).toBeOnTheScreen();

  rerender(renderTimer(false));
  act(() => jest.advanceTimersByTime(41 * SECOND));
  expect(onEnd).toHaveBeenCalledTimes(1);
});

test('CountdownTimer calls onEnd when the player returns, if the date passed while the device was asleep', () => {
  const onEnd = jest.fn();
  render(<CountdownTimer endDate={new Date(now + MINUTE)} onEnd={onEnd} />);
  jest.setSystemTime(now + HOUR);
  act(() => globalThis.__sandbox!.emitEvent('appState.onChange', 'active'));
  expect(onEnd).toHaveBeenCalledTimes(1);
  act(() => jest.advanceTimersByTime(2 * MINUTE));
  expect(onEnd).toHaveBeenCalledTimes(1);
});
