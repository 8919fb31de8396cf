import {useLayoutEffect, useRef, useState} from 'react';

import {useRequest, type RequestResult} from './useRequest';

type Task = (...input: never[]) => Promise<object | void>;
type Results<Answer> = Answer extends object ? Omit<Answer, 'error'> : {};
type Operation<Tasks extends Record<string, Task>> = {
  [Name in keyof Tasks]: (
    ...input: Parameters<Tasks[Name]>
  ) => Promise<RequestResult<Results<Awaited<ReturnType<Tasks[Name]>>>>>;
};

/**
 * What operations are made of: functions that ask the backend. Each answers with its results or its error, and keeps
 * its identity, so that effects can depend on it. `isLoading` holds while any of them runs.
 */
export function useOperation<Tasks extends Record<string, Task>>(tasks: Tasks) {
  const requests = useRequest();
  const {request} = requests;
  const latest = useRef(tasks);
  useLayoutEffect(() => {
    latest.current = tasks;
  });

  const [operation] = useState<Operation<Tasks>>(() => {
    const functions = Object.keys(tasks).map(name => {
      const run = async (...input: never[]) => (await latest.current[name]?.(...input)) ?? {};
      return [name, (...input: never[]) => request(() => run(...input))];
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
