import {useCallback, useState} from 'react';

import {handleNetworkError, type OperationError} from './errors';

/** What a screen reads of an operation: either its results or its error. */
export type Outcome<Results extends object = {}> =
  (Results & {error?: null}) | ({error: OperationError} & {[name in keyof Results]?: undefined});

/** Runs what is asked of the backend, and tells while any of it runs. A failure is an answer like any other. */
export function useRequest() {
  const [running, setRunning] = useState(0);

  const request = useCallback(
    async <Results extends object>(ask: () => Promise<Results>): Promise<Outcome<Results>> => {
      setRunning(count => count + 1);
      try {
        return {error: null, ...(await ask())};
      } catch (cause) {
        return handleNetworkError(cause);
      } finally {
        setRunning(count => count - 1);
      }
    },
    [],
  );

  return {request, isLoading: running > 0};
}
