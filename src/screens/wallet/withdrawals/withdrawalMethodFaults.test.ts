/*
 * Checks that withdrawals end correctly when requests fail in simulated ways. `withdrawWithFaults`
 * plays a whole withdrawal and returns the problems it found, so an empty list is a pass. The
 * cases go from one fault on the cancel request, through one fault on the account request, to
 * random combinations.
 */
import {combinableFaults, createRandom, seed, pickRandomFaults} from '@/testing/faults';
import {
  cancelRequest,
  submitAccount,
  withdrawalSteps,
  withdrawWithFaults,
  type Method,
} from '@/testing/withdrawals';

const methods = Object.keys(submitAccount) as Method[];

describe(`with simulated faults (seed "${seed}")`, () => {
  test.each(combinableFaults)(
    'the player can start a new withdrawal after a cancellation with the fault "%s"',
    async fault => {
      const scheduledFault = {request: cancelRequest, fault};
      const problems = await withdrawWithFaults(`cancel ${fault}`, [scheduledFault], 'PayPal', 'CANCEL');
      expect(problems).toEqual([]);
    },
  );

  // PayPal is left out here. The result is the product of the remaining methods and the faults, so
  // 3 methods and 4 faults would give 12 cases.
  const accountCases = methods
    .filter(method => method !== 'PayPal')
    .flatMap(method => combinableFaults.map(fault => [method, fault] as const));
  test.each(accountCases)(
    'a withdrawal by %s pays out once if its account request has the fault "%s"',
    async (method, fault) => {
      const scheduledFault = {...withdrawalSteps['account update'], fault};
      expect(await withdrawWithFaults(`${method} ${fault}`, [scheduledFault], method)).toEqual([]);
    },
  );

  test.each(Array.from({length: 20}, (_, i) => i + 1))(
    'a withdrawal pays out once if several random faults occur (combination %i)',
    async number => {
      // The case number is part of the name given to `createRandom`, which gives the 20
      // combinations different names.
      const random = createRandom(`storm ${number}`);
      const scheduledFaults = pickRandomFaults(withdrawalSteps, random);
      const method = random.pick(methods);
      const faultNames = scheduledFaults.map(({request, fault}) => `${request}: ${fault}`);
      const problems = await withdrawWithFaults(`storm ${number}`, scheduledFaults, method);
      // Includes the method and the faults so that a failed test shows them.
      expect({method, faultNames, problems}).toEqual({method, faultNames, problems: []});
    },
  );
});
