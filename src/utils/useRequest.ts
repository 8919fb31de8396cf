import {useCallback, useReducer, useRef} from 'react';

import {handleNetworkError, type OperationError} from './errors';

/** What a screen reads of an operation: either its results or its error. */
export type RequestResult<Results extends object = {}> =
  (Results & {error?: null}) | ({error: OperationError} & {[name in keyof Results]?: undefined});

/**
 * Runs what is asked of the backend, and tells while any of it runs. A failure is an answer like any other. Only owners
 * that read `isLoading` are drawn anew for it. A spread reads it as well: `Object.assign` adds to what this gives back.
 */
export function useRequest() {
  const running = useRef(0);
  const isRead = useRef(false);
  const [, draw] = useReducer((drawings: number) => drawings + 1, 0);

  const request = useCallback(
    async <Results extends object>(ask: () => Promise<Results>): Promise<RequestResult<Results>> => {
      if (++running.current === 1 && isRead.current) draw();
      try {
        return {error: null, ...(await ask())};
      } catch (cause) {
        return handleNetworkError(cause);
      } finally {
        if (--running.current === 0 && isRead.current) draw();
      }
    },
    [],
  );

  return {
    request,
    get isLoading() {
      isRead.current = true;
      return running.current > 0;
    },
  };
}
