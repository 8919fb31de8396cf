import {runTasks} from './tasks';

test('tasks start in their order, three at a time, and a failed one stops no other', async () => {
  const started: number[] = [];
  const end: (() => void)[] = [];
  const tasks = [0, 1, 2, 3, 4].map(number => () => {
    started.push(number);
    if (number === 3) throw new Error('failed at once');
    return new Promise<void>((resolve, reject) => (end[number] = number === 1 ? reject : resolve));
  });
  const ended = jest.fn();
  const run = runTasks(tasks).then(ended);
  const settle = () => new Promise(resolve => setImmediate(resolve));

  await settle();
  expect(started).toEqual([0, 1, 2]);

  end[1]!();
  await settle();
  expect(started).toEqual([0, 1, 2, 3, 4]);

  [0, 2].forEach(number => end[number]!());
  await settle();
  expect(ended).not.toHaveBeenCalled();
  end[4]!();
  await run;
});
