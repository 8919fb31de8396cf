import {AxiosError, AxiosHeaders} from 'axios';

import {NetworkingError, crashlyticsSetUserIdAndLoginStatus, handleNetworkError} from './errors';

const callsOf = (method: string) => globalThis.__sandbox?.getCalls(`crashReports.${method}`);

beforeEach(() => globalThis.__sandbox?.reset());

test('a failure reaches the screen whole and the crash reporter without its request', () => {
  const headers = new AxiosHeaders({Authorization: 'Bearer secret-token'});
  const cause = new AxiosError('Network Error', 'ERR_NETWORK', {headers, data: '{"password":"hunter2"}'});

  expect(handleNetworkError(cause).error).toBe(cause);

  const report = callsOf('recordError')?.[0]?.[0];
  expect(report).toMatchObject({name: 'AxiosError', message: 'Network Error', code: 'ERR_NETWORK'});
  const everything = Object.getOwnPropertyNames(report).map(name =>
    JSON.stringify(Reflect.get(Object(report), name)),
  );
  expect(everything.join()).not.toMatch(/secret-token|hunter2/);
});

test("the backend's code and status are reported", () => {
  const cause = new NetworkingError({
    name: 'Server Error',
    message: 'taken',
    errorCode: 'usr.64',
    statusCode: 400,
  });
  expect(handleNetworkError(cause).error.errorCode).toBe('usr.64');
  expect(callsOf('recordError')).toEqual([
    [expect.objectContaining({name: 'Server Error', message: 'taken', code: 'usr.64', status: 400})],
  ]);
});

test.each([undefined, null, 'offline', {status: 500}])(
  '%j, which is no error, becomes the generic one',
  cause => {
    const {error} = handleNetworkError(cause);
    expect(error).toBeInstanceOf(NetworkingError);
    expect(error).toMatchObject({
      name: 'Server Error',
      message: 'Something went wrong. Please try again later.',
      errorCode: 2,
    });
    expect(callsOf('recordError')).toHaveLength(1);
  },
);

test('crash reports name the player, and nobody after the log-out', () => {
  crashlyticsSetUserIdAndLoginStatus('u1');
  crashlyticsSetUserIdAndLoginStatus();
  expect(callsOf('setUserId')).toEqual([['u1'], ['']]);
  expect(callsOf('setAttribute')).toEqual([
    ['isLoggedIn', 'true'],
    ['isLoggedIn', 'false'],
  ]);
});
