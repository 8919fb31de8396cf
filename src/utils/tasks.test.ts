/*
 * Runs five tasks whose ends the test controls, and checks after each step which ones have
 * started.
 */
import {runTasks} from './tasks';

test('runTasks starts tasks in order, three at a time, and continues after a failed task', async () => {
  const started: number[] = [];
  const finishTask: (() => void)[] = [];
  const tasks = [0, 1, 2, 3, 4].map(number => () => {
    started.push(number);
    // Throws before there is a promise, which must not stop the worker any more than a rejection
    // does.
    if (number === 3) throw new Error('Failed immediately');
    return new Promise<void>((resolve, reject) => (finishTask[number] = number === 1 ? reject : resolve));
  });
  const handleFinished = jest.fn();
  const run = runTasks(tasks).then(handleFinished);
  // `setImmediate` fires after the pending promise callbacks, so the workers have moved on by
  // then.
  const flushPromises = () => new Promise(resolve => setImmediate(resolve));

  await flushPromises();
  expect(started).toEqual([0, 1, 2]);

  // Rejecting task 1 frees one worker. It takes task 3, which fails at once, and then task 4.
  finishTask[1]!();
  await flushPromises();
  expect(started).toEqual([0, 1, 2, 3, 4]);

  [0, 2].forEach(number => finishTask[number]!());
  await flushPromises();
  expect(handleFinished).not.toHaveBeenCalled();
  finishTask[4]!();
  await run;
});
