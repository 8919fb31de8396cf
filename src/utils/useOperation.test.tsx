/*
 * Drives `useOperation` with requests that the test finishes by hand. Calling `send` stores a
 * function in `respond` under the request ID, and calling that function later settles the promise.
 * This lets a test choose the order of the responses and look at `isLoading` in between.
 */
import {act, renderHook} from '@testing-library/react-native';

import {NetworkingError} from './errors';
import {useOperation} from './useOperation';

/** Functions that finish the requests, by request ID. */
const respond: {[requestId: string]: (response: object | Error) => void} = {};

/**
 * Each render creates a `send` that captures its own `playerId`, so the ID in a result shows which
 * render's function ran.
 */
const useTestOperation = (playerId: string) =>
  useOperation({
    send: (requestId: string) =>
      new Promise<object>((resolve, reject) => {
        respond[requestId] = response =>
          response instanceof Error ? reject(response) : resolve({...response, playerId});
      }),
  });

test('useOperation is loading while any request is running, and returns the results or the error', async () => {
  const {result} = renderHook(() => useTestOperation('ann'));
  // Reading `isLoading` also marks it as used, and from then on its changes re-render the
  // component.
  expect(result.current.isLoading).toBe(false);

  const outcomes: Promise<object>[] = [];
  act(() => void outcomes.push(result.current.send('first'), result.current.send('second')));
  expect(result.current.isLoading).toBe(true);

  // The second request finishes first. One of two is still running, so loading must not end yet.
  await act(async () => respond.second?.({value: 2}));
  expect(result.current.isLoading).toBe(true);

  const error = new NetworkingError({name: 'Server Error', errorCode: 'core.500'});
  await act(async () => respond.first?.(error));
  expect(result.current.isLoading).toBe(false);
  // The outcomes are in the order of the calls, not of the responses. `Promise.all` doesn't
  // reject, because the failure arrives as a value.
  expect(await Promise.all(outcomes)).toEqual([{error}, {error: null, value: 2, playerId: 'ann'}]);
});

test('the functions of useOperation keep their identity and use the values of the latest render', async () => {
  const {result, rerender} = renderHook(useTestOperation, {initialProps: 'ann'});
  const {send} = result.current;
  rerender('cleo');
  expect(result.current.send).toBe(send);

  let outcome: Promise<object> | undefined;
  act(() => void (outcome = send('request')));
  await act(async () => respond.request?.({}));
  expect(await outcome).toMatchObject({playerId: 'cleo'});
});
