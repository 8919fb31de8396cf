import {seed} from '@/testing/faults';
import {faultsAt, run, steps, troublesAt} from '@/testing/withdrawals';

describe(`with the seed ${seed}`, () => {
  test.each(Object.keys(steps).flatMap(step => faultsAt(step).map(fault => [step, fault] as const)))(
    '%s: %s',
    async (step, fault) => {
      expect(await run(`${step} ${fault}`, troublesAt(step, fault), 'PayPal')).toEqual([]);
    },
  );
});
