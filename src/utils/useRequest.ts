import {useCallback, useReducer, useRef} from 'react';

import type {OperationError} from './errors';
import {handleNetworkError} from './reportError';

export type RequestResult<Results extends object = {}> =
  (Results & {error?: null}) | ({error: OperationError} & {[name in keyof Results]?: undefined});

/**
 * Returns `request`, which runs an async function and returns its results or its error. `isLoading` is true while any
 * request is running.
 *
 * Only components that read `isLoading` re-render when it changes. Don't spread the returned object, because that reads
 * `isLoading`. Add properties with `Object.assign` instead.
 */
export function useRequest() {
  const runningRequests = useRef(0);
  const isLoadingUsed = useRef(false);
  const [, rerender] = useReducer((renderCount: number) => renderCount + 1, 0);

  const request = useCallback(
    async <Results extends object>(sendRequest: () => Promise<Results>): Promise<RequestResult<Results>> => {
      runningRequests.current += 1;
      if (runningRequests.current === 1 && isLoadingUsed.current) rerender();
      try {
        return {error: null, ...(await sendRequest())};
      } catch (error) {
        return handleNetworkError(error);
      } finally {
        runningRequests.current -= 1;
        if (runningRequests.current === 0 && isLoadingUsed.current) rerender();
      }
    },
    [],
  );

  return {
    request,
    get isLoading() {
      isLoadingUsed.current = true;
      return runningRequests.current > 0;
    },
  };
}
