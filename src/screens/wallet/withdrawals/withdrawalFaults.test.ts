/*
 * Runs a PayPal withdrawal for each case built from the withdrawal steps and expects an empty
 * list, which means no problems were found.
 */
import {seed, createSingleFaultCases} from '@/testing/faults';
import {withdrawWithFaults, withdrawalSteps} from '@/testing/withdrawals';

describe(`with simulated faults (seed "${seed}")`, () => {
  test.each(createSingleFaultCases(withdrawalSteps))(
    'a PayPal withdrawal pays out once and reports the actual outcome despite the fault "%s"',
    async (name, scheduledFaults) => {
      expect(await withdrawWithFaults(name, scheduledFaults, 'PayPal')).toEqual([]);
    },
  );
});
