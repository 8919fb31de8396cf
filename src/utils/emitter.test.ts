import {NamedEventEmitter} from './emitter';

beforeEach(() => globalThis.__sandbox?.reset());

test('handlers run in their order, once for each subscription, with all values', () => {
  const emitter = new NamedEventEmitter();
  const heard: unknown[] = [];
  const first = (...values: unknown[]) => heard.push(['first', ...values]);
  const second = (...values: unknown[]) => heard.push(['second', ...values]);
  emitter.on('score', first);
  emitter.addListener('score', second);
  emitter.on('score', first);

  emitter.emit('score', 1, 2);
  expect(heard).toEqual([
    ['first', 1, 2],
    ['second', 1, 2],
    ['first', 1, 2],
  ]);

  heard.length = 0;
  emitter.off('score', first);
  emitter.removeListener('score', second);
  emitter.off('score', () => {});
  emitter.emit('score');
  expect(heard).toEqual([['first']]);
});

test('a handler that unsubscribes or throws keeps the event from nobody', () => {
  const emitter = new NamedEventEmitter();
  const last = jest.fn();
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

test.each(['constructor', '__proto__', 'unheard of'])('nobody hears "%s"', name => {
  expect(() => new NamedEventEmitter().emit(name)).not.toThrow();
});
