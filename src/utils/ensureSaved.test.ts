import {network} from '@/platform/network';

import {NetworkingError, PlayerChangedError, NoResponseError} from './errors';
import {ensureSaved} from './ensureSaved';

const failure = (statusCode: number) => new NetworkingError({name: 'Failure', errorCode: 2, statusCode});
const lost = new NoResponseError();
const left = new PlayerChangedError();

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** What is seen at each look; whatever comes after them would be too late. */
test.each<[string, Error, (boolean | Error)[], Error | undefined]>([
  ['got lost, and the change holds', lost, [true], undefined],
  ['was given up by a proxy before the change held', failure(504), [false, true], undefined],
  ['got lost together with the change', lost, [false, false], lost],
  ["is the server's own failure", failure(500), [false], failure(500)],
  ['is a no', failure(400), [], failure(400)],
  ['got lost as the phone changed networks', lost, [lost, true], undefined],
  ['has never left the device', new NoResponseError(true), [], lost],
  ['got lost, and the record as well', lost, [failure(500)], lost],
  ['comes for somebody else', left, [], left],
  ['got lost, and the player has left since', lost, [left], left],
])('a change whose answer %s', async (_, cause, seen, outcome) => {
  const looks = [...seen];
  const holds = async () => {
    const look = looks.shift();
    if (look instanceof Error) throw look;
    return look!;
  };
  const made = ensureSaved(Promise.reject(cause), holds).then(
    () => undefined,
    error => error,
  );
  await jest.advanceTimersByTimeAsync(10_000);
  expect(await made).toEqual(outcome);
  expect(looks).toEqual([]);
});

test.each([
  ['an earlier try got through', true, undefined],
  ['it is wrong', false, failure(400)],
])('what counts once and is refused because %s', async (_, holds, outcome) => {
  const made = ensureSaved(Promise.reject(failure(400)), async () => holds, {verifyAfterRejection: true});
  expect(await made.catch(error => error)).toEqual(outcome);
});

test('who has no connection is told so at once', async () => {
  jest.replaceProperty(network, 'isOffline', true);
  await expect(ensureSaved(Promise.reject(lost), () => Promise.reject(lost))).rejects.toBe(lost);
  jest.restoreAllMocks();
});
