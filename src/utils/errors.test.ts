import {AxiosError, AxiosHeaders} from 'axios';

import {NetworkingError} from './errors';
import {crashlyticsSetUserIdAndLoginStatus, handleNetworkError} from './reportError';

const getCrashReportCalls = (method: string) => globalThis.__sandbox?.getCalls(`crashReports.${method}`);

beforeEach(() => globalThis.__sandbox?.reset());

test('handleNetworkError returns the original error, but removes passwords and tokens from the crash report', () => {
  const headers = new AxiosHeaders({Authorization: 'Bearer secret-token'});
  const cause = new AxiosError('Network Error', 'ERR_NETWORK', {headers, data: '{"password":"hunter2"}'});

  expect(handleNetworkError(cause).error).toBe(cause);

  const report = getCrashReportCalls('recordError')?.[0]?.[0];
  expect(report).toMatchObject({name: 'AxiosError', message: 'Network Error', code: 'ERR_NETWORK'});
  const propertyValues = Object.getOwnPropertyNames(report).map(name =>
    JSON.stringify(Reflect.get(Object(report), name)),
  );
  expect(propertyValues.join()).not.toMatch(/secret-token|hunter2/);
});

test('handleNetworkError reports the error code and the status code of the backend', () => {
  const cause = new NetworkingError({
    name: 'Server Error',
    message: 'taken',
    errorCode: 'usr.64',
    statusCode: 400,
  });
  expect(handleNetworkError(cause).error.errorCode).toBe('usr.64');
  expect(getCrashReportCalls('recordError')).toEqual([
    [expect.objectContaining({name: 'Server Error', message: 'taken', code: 'usr.64', status: 400})],
  ]);
});

test.each([undefined, null, 'offline', {status: 500}])(
  'handleNetworkError returns a generic error if the thrown value is %j',
  cause => {
    const {error} = handleNetworkError(cause);
    expect(error).toBeInstanceOf(NetworkingError);
    expect(error).toMatchObject({
      name: 'Server Error',
      message: 'Something went wrong. Please try again later.',
      errorCode: 2,
    });
    expect(getCrashReportCalls('recordError')).toHaveLength(1);
  },
);

test('crash reports contain the player ID until the player logs out', () => {
  crashlyticsSetUserIdAndLoginStatus('u1');
  crashlyticsSetUserIdAndLoginStatus();
  expect(getCrashReportCalls('setUserId')).toEqual([['u1'], ['']]);
  expect(getCrashReportCalls('setAttribute')).toEqual([
    ['isLoggedIn', 'true'],
    ['isLoggedIn', 'false'],
  ]);
});
