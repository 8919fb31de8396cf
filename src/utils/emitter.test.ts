/*
 * Tests the order of handlers, the removal of single subscriptions, and that one handler can't
 * stop the others.
 */
import {NamedEventEmitter} from './emitter';

beforeEach(() => globalThis.__sandbox?.reset());

test('NamedEventEmitter calls handlers in order, once for each subscription, with all values', () => {
  const emitter = new NamedEventEmitter();
  const calls: unknown[] = [];
  const first = (...values: unknown[]) => calls.push(['first', ...values]);
  const second = (...values: unknown[]) => calls.push(['second', ...values]);
  emitter.on('score', first);
  emitter.addListener('score', second);
  emitter.on('score', first);

  emitter.emit('score', 1, 2);
  expect(calls).toEqual([
    ['first', 1, 2],
    ['second', 1, 2],
    ['first', 1, 2],
  ]);

  calls.length = 0;
  // `first` is subscribed twice, and this removes only one subscription, so one call remains
  // below.
  emitter.off('score', first);
  emitter.removeListener('score', second);
  // This function was never subscribed, so nothing may be removed.
  emitter.off('score', () => {});
  emitter.emit('score');
  expect(calls).toEqual([['first']]);
});

test('NamedEventEmitter calls the remaining handlers after one unsubscribes or throws', () => {
  const emitter = new NamedEventEmitter();
  const last = jest.fn();
  // Unsubscribes during the event. `off` creates a new list, so the running loop continues over
  // the old one and skips nobody.
  const once = () => emitter.off('score', once);
  emitter.on('score', once);
  emitter.on('score', () => {
    throw new Error('broken screen');
  });
  emitter.on('score', last);

  emitter.emit('score');
  expect(last).toHaveBeenCalledTimes(1);
  expect(globalThis.__sandbox?.getCalls('crashReports.recordError')).toEqual([
    [expect.objectContaining({message: 'broken screen'})],
  ]);
});

// Ordinary objects inherit the first two names, so a lookup there would find something that isn't
// a list of handlers.
test.each(['constructor', '__proto__', 'unknown'])('emitting "%s" without a handler does nothing', name => {
  expect(() => new NamedEventEmitter().emit(name)).not.toThrow();
});
