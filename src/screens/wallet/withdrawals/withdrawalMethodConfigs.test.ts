import {mixedFaults, randomFor, seed, severalTroubles} from '@/testing/faults';
import {accounts, cancel, run, steps, type Method} from '@/testing/withdrawals';

const methods = Object.keys(accounts) as Method[];

describe(`with the seed ${seed}`, () => {
  test.each(mixedFaults)('a withdrawal that is taken back: %s', async fault => {
    const trouble = {request: cancel, fault};
    expect(await run(`cancel ${fault}`, [trouble], 'PayPal', 'CANCEL')).toEqual([]);
  });

  const others = methods.filter(method => method !== 'PayPal');
  test.each(others.flatMap(method => mixedFaults.map(fault => [method, fault] as const)))(
    'the account for %s: %s',
    async (method, fault) => {
      expect(await run(`${method} ${fault}`, [{...steps.account, fault}], method)).toEqual([]);
    },
  );

  test.each(Array.from({length: 20}, (_, i) => i + 1))('several troubles at once, %i', async number => {
    const random = randomFor(`storm ${number}`);
    const troubles = severalTroubles(steps, random);
    const method = random.pick(methods);
    const names = [method, ...troubles.map(({request, fault}) => `${request}: ${fault}`)];
    expect({names, wrong: await run(`storm ${number}`, troubles, method)}).toEqual({names, wrong: []});
  });
});
