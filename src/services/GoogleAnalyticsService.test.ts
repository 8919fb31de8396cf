import {GoogleAnalyticsService} from './GoogleAnalyticsService';

const sandbox = globalThis.__sandbox!;
const service = new GoogleAnalyticsService();
const now = '1767225600000';

/** What the analytics platform was told, in its order. */
async function told(report: () => Promise<void>) {
  sandbox.calls = [];
  await report();
  return sandbox.calls.map(({method, args}) => [method, ...args]);
}

beforeAll(() => jest.useFakeTimers({now: Number(now)}));
afterAll(() => jest.useRealTimers());
beforeEach(() => sandbox.reset());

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
    'an entry of several lines',
    () => service.logEntry({contestType: 'multiLine', legs: 2}),
    [['logEvent', 'entry', {contestType: 'multiLine', legs: 2}]],
  ],
  [
    'a failed verification',
    () => service.logVerificationAttempt(false),
    [['logEvent', 'userVerification', {success: 'false'}]],
  ],
  [
    'a log-in',
    () => service.login({userId: 'u1', method: 'phone'}),
    [
      ['setUserId', 'u1'],
      ['setUserProperties', {authMethod: 'phone'}],
      ['logEvent', 'login', {method: 'phone'}],
    ],
  ],
  [
    'a log-out, after which nothing of the player is left',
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
])('reports %s', async (_, report, calls) => {
  expect(await told(report)).toEqual(calls);
});

test('a failed step ends its sequence, and nobody sees it', async () => {
  sandbox.setResult('analytics.logEvent', () => Promise.reject(new Error('offline')));
  const calls = await told(() => service.logDeposit({amount: 100, method: 'payPal', isFirstDeposit: true}));
  expect(calls).toHaveLength(1);
});
