import {useLayoutEffect, useRef, useState} from 'react';

import {useRequest, type RequestResult} from './useRequest';

type Task = (...args: never[]) => Promise<object | void>;
type Results<Response> = Response extends object ? Omit<Response, 'error'> : {};
type Operation<Tasks extends Record<string, Task>> = {
  [Name in keyof Tasks]: (
    ...args: Parameters<Tasks[Name]>
  ) => Promise<RequestResult<Results<Awaited<ReturnType<Tasks[Name]>>>>>;
};

/**
 * Wraps async functions for components. The returned functions are memoized, and return `{error}` instead of rejecting.
 * `isLoading` is true while any of them is running.
 */
export function useOperation<Tasks extends Record<string, Task>>(tasks: Tasks) {
  const requests = useRequest();
  const {request} = requests;
  const latestTasks = useRef(tasks);
  useLayoutEffect(() => {
    latestTasks.current = tasks;
  });

  const [operation] = useState<Operation<Tasks>>(() => {
    const functions = Object.keys(tasks).map(name => {
      const runLatestTask = async (...args: never[]) => (await latestTasks.current[name]?.(...args)) ?? {};
      return [name, (...args: never[]) => request(() => runLatestTask(...args))];
    });
    return Object.fromEntries(functions);
  });
  return {
    ...operation,
    get isLoading() {
      return requests.isLoading;
    },
  };
}
