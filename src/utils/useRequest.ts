import {useState} from 'react';

import {handleNetworkError, type OperationError} from './errors';

/** What a screen reads of an operation: either its results or its error. */
export type Outcome<Results extends object = {}> =
  (Results & {error?: null}) | ({error: OperationError} & {[name in keyof Results]?: undefined});

/** Runs what an operation asks of the backend, and tells while it runs. A failure is an answer like any other. */
export function useRequest() {
  const [isLoading, setIsLoading] = useState(false);

  async function request<Results extends object>(ask: () => Promise<Results>): Promise<Outcome<Results>> {
    setIsLoading(true);
    try {
      return await ask();
    } catch (cause) {
      return handleNetworkError(cause);
    } finally {
      setIsLoading(false);
    }
  }

  return {request, isLoading};
}
