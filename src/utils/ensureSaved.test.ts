/*
 * Tests how `ensureSaved` treats a failed request: depending on the error, it asks `isSaved`
 * whether the change arrived anyway, then resolves or rejects. Each row scripts the answers of the
 * checks, and a fake clock replaces the waiting time.
 */
import {network} from '@/platform/network';

import {NetworkingError, PlayerChangedError, NoResponseError} from './errors';
import {ensureSaved} from './ensureSaved';

const createServerError = (statusCode: number) =>
  new NetworkingError({name: 'Failure', errorCode: 2, statusCode});
const lostResponse = new NoResponseError();
const playerChanged = new PlayerChangedError();

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** `checkResults` has one entry for each expected call to `isSaved`. */
test.each<
  [description: string, error: Error, checkResults: (boolean | Error)[], expected: Error | undefined]
>([
  ['resolves after a lost response if the change was saved', lostResponse, [true], undefined],
  [
    'resolves after a gateway timeout if the change is saved at the second check',
    createServerError(504),
    [false, true],
    undefined,
  ],
  [
    'rejects after a lost response if the change is not saved at the second check',
    lostResponse,
    [false, false],
    lostResponse,
  ],
  [
    'rejects after an error of the server itself without a second check',
    createServerError(500),
    [false],
    createServerError(500),
  ],
  ['rejects after a client error without a check', createServerError(400), [], createServerError(400)],
  ['checks again if the response to the first check is lost', lostResponse, [lostResponse, true], undefined],
  ['rejects without a check if the request was never executed', new NoResponseError(true), [], lostResponse],
  [
    'rejects with the original error if the check fails',
    lostResponse,
    [createServerError(500)],
    lostResponse,
  ],
  ['rejects without a check if the player has changed', playerChanged, [], playerChanged],
  ['rejects if the player changes during the check', lostResponse, [playerChanged], playerChanged],
])('ensureSaved %s', async (_, error, checkResults, expected) => {
  // Copied because `shift` empties the list, and the row's own data should stay intact.
  const remainingResults = [...checkResults];
  // Plays back one scripted answer per call. An `Error` in the list makes the check itself fail.
  const isSaved = async () => {
    const result = remainingResults.shift();
    if (result instanceof Error) throw result;
    return result!;
  };
  // Turns both outcomes into a value before the clock moves, so a rejection during the wait
  // already has a handler.
  const outcome = ensureSaved(Promise.reject(error), isSaved).then(
    () => undefined,
    rejection => rejection,
  );
  await jest.advanceTimersByTimeAsync(10_000);
  // `toEqual` accepts an equal error that is a different instance, so rows can create the expected
  // error separately.
  expect(await outcome).toEqual(expected);
  // Leftover answers mean that fewer checks ran than the row expects.
  expect(remainingResults).toEqual([]);
});

test.each([
  ['resolves if an earlier attempt was saved', true, undefined],
  ['rejects if no attempt was saved', false, createServerError(400)],
])('ensureSaved with `verifyAfterRejection` %s', async (_, isSaved, expected) => {
  // A 400 is rejected without a check in the table above. With this option, the check decides.
  const outcome = ensureSaved(Promise.reject(createServerError(400)), async () => isSaved, {
    verifyAfterRejection: true,
  });
  expect(await outcome.catch(error => error)).toEqual(expected);
});

test('ensureSaved rejects immediately if the device is offline', async () => {
  jest.replaceProperty(network, 'isOffline', true);
  // The fake clock isn't advanced here, so waiting for a timer before rejecting would make the
  // test time out.
  await expect(ensureSaved(Promise.reject(lostResponse), () => Promise.reject(lostResponse))).rejects.toBe(
    lostResponse,
  );
  jest.restoreAllMocks();
});
