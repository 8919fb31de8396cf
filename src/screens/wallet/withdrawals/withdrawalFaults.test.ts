import {seed, createSingleFaultCases} from '@/testing/faults';
import {runWithdrawal, withdrawalSteps} from '@/testing/withdrawals';

describe(`with the seed ${seed}`, () => {
  test.each(createSingleFaultCases(withdrawalSteps))('%s', async (name, troubles) => {
    expect(await runWithdrawal(name, troubles, 'PayPal')).toEqual([]);
  });
});
