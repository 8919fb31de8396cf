/*
 * Runs withdrawals with simulated faults and expects an empty list of findings from each. The
 * first group puts the fault on the cancel request, the second on the account request of methods
 * other than PayPal. The third draws both the method and the faults at random.
 */
import {combinableFaults, createRandom, seed, pickRandomFaults} from '@/testing/faults';
import {
  enterAccount,
  cancelRequest,
  runWithdrawal,
  withdrawalSteps,
  type Method,
} from '@/testing/withdrawals';

const methods = Object.keys(enterAccount) as Method[];

describe(`with the seed ${seed}`, () => {
  test.each(combinableFaults)('a withdrawal that is taken back: %s', async fault => {
    const trouble = {request: cancelRequest, fault};
    expect(await runWithdrawal(`cancel ${fault}`, [trouble], 'PayPal', 'CANCEL')).toEqual([]);
  });

  const others = methods.filter(method => method !== 'PayPal');
  test.each(others.flatMap(method => combinableFaults.map(fault => [method, fault] as const)))(
    'the account for %s: %s',
    async (method, fault) => {
      expect(
        await runWithdrawal(`${method} ${fault}`, [{...withdrawalSteps.account, fault}], method),
      ).toEqual([]);
    },
  );

  test.each(Array.from({length: 20}, (_, i) => i + 1))('several troubles at once, %i', async number => {
    const random = createRandom(`storm ${number}`);
    // The troubles and the method are drawn from the same `random`, so swapping the draws could
    // change what a given number runs.
    const troubles = pickRandomFaults(withdrawalSteps, random);
    const method = random.pick(methods);
    const names = [method, ...troubles.map(({request, fault}) => `${request}: ${fault}`)];
    expect({names, wrong: await runWithdrawal(`storm ${number}`, troubles, method)}).toEqual({
      names,
      wrong: [],
    });
  });
});
