/*
 * Checks which analytics SDK calls each report makes, with which arguments and in which order. The
 * global sandbox records the calls, and a fixed clock makes the timestamps predictable. Each table
 * row holds a description, a function that sends the report, and the expected calls. The last test
 * makes the SDK fail instead.
 */
import {GoogleAnalyticsService} from './GoogleAnalyticsService';

const sandbox = globalThis.__sandbox!;
const service = new GoogleAnalyticsService();
/**
 * A string because the service stores timestamps as strings. `Number(now)` sets the fake clock to
 * the same moment.
 */
const now = '1767225600000';

/** Returns the calls that the report makes to the analytics SDK. */
async function getAnalyticsCalls(sendReport: () => Promise<void>) {
  // Starts a new list, so only calls from this report are returned. Each call is flattened: method
  // 'setUserId' with args ['u1'] becomes ['setUserId', 'u1'].
  sandbox.calls = [];
  await sendReport();
  return sandbox.calls.map(({method, args}) => [method, ...args]);
}

beforeAll(() => jest.useFakeTimers({now: Number(now)}));
afterAll(() => jest.useRealTimers());
beforeEach(() => sandbox.reset());

// Amounts go in as cents and come out as dollars: 1250 becomes 12.5 and '1000' becomes 10. The
// free entry's zero fee doesn't appear in its event. A multi-line entry sets no user property,
// because its type is in neither the paid nor the free list.
test.each([
  [
    'a first deposit',
    () => service.logDeposit({amount: 1250, method: 'payPal', isFirstDeposit: true}),
    [
      ['logEvent', 'deposit', {amount: 12.5, method: 'payPal'}],
      ['setUserProperties', {hasDeposited: now}],
      ['logEvent', 'first_deposit', {amount: 12.5, method: 'payPal'}],
    ],
  ],
  [
    'a withdrawal',
    () => service.logWithdrawal({method: 'paypal'}),
    [
      ['logEvent', 'withdrawal', {method: 'paypal'}],
      ['setUserProperties', {hasWithdrawn: now}],
    ],
  ],
  [
    'a paid entry',
    () => service.logEntry({contestType: 'squad', legs: 3, entryFee: '1000', prizeType: 'flex'}),
    [
      ['logEvent', 'entry', {contestType: 'squad', legs: 3, prizeType: 'flex', entryFee: 10}],
      ['setUserProperties', {hasPlayed: now}],
    ],
  ],
  [
    'a free entry',
    () => service.logEntry({contestType: 'pickEm', legs: 5, entryFee: 0}),
    [
      ['logEvent', 'entry', {contestType: 'pickEm', legs: 5}],
      ['setUserProperties', {hasPlayedFTP: now}],
    ],
  ],
  [
    'a multi-line entry',
    () => service.logEntry({contestType: 'multiLine', legs: 2}),
    [['logEvent', 'entry', {contestType: 'multiLine', legs: 2}]],
  ],
  [
    'a failed verification',
    () => service.logVerificationAttempt(false),
    [['logEvent', 'userVerification', {success: 'false'}]],
  ],
  [
    'a login',
    () => service.login({userId: 'u1', method: 'phone'}),
    [
      ['setUserId', 'u1'],
      ['setUserProperties', {authMethod: 'phone'}],
      ['logEvent', 'login', {method: 'phone'}],
    ],
  ],
  [
    'a logout and resets all user properties',
    () => service.logout(),
    [
      ['logEvent', 'logout'],
      ['setUserId', null],
      [
        'setUserProperties',
        {
          authMethod: null,
          hasDeposited: null,
          hasPlayed: null,
          hasPlayedFTP: null,
          hasWithdrawn: null,
          isVerified: null,
          marketingPush: null,
          role: null,
          appTrackingStatus: null,
        },
      ],
    ],
  ],
])('GoogleAnalyticsService reports %s', async (_, sendReport, calls) => {
  // Comparing the whole array also fails on additional calls or a different order.
  expect(await getAnalyticsCalls(sendReport)).toEqual(calls);
});

test('logDeposit resolves and skips the remaining analytics calls if one of them fails', async () => {
  // The first of the three calls that a first deposit normally makes now rejects.
  sandbox.setResult('analytics.logEvent', () => Promise.reject(new Error('offline')));
  const calls = await getAnalyticsCalls(() =>
    service.logDeposit({amount: 100, method: 'payPal', isFirstDeposit: true}),
  );
  // The rejected call is itself recorded, hence 1 and not 0. Reaching this line shows that
  // `logDeposit` resolved.
  expect(calls).toHaveLength(1);
});
