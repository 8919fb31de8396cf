import {seed, singleTroubles} from '@/testing/faults';
import {run, steps} from '@/testing/withdrawals';

describe(`with the seed ${seed}`, () => {
  test.each(singleTroubles(steps))('%s', async (name, troubles) => {
    expect(await run(name, troubles, 'PayPal')).toEqual([]);
  });
});
