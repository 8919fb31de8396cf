import {act, renderHook} from '@testing-library/react-native';

import {NetworkingError} from './errors';
import {useOperation} from './useOperation';

const answers: {[question: string]: (answer: object | Error) => void} = {};

const useQuestions = (asker: string) =>
  useOperation({
    ask: (question: string) =>
      new Promise<object>((resolve, reject) => {
        answers[question] = answer =>
          answer instanceof Error ? reject(answer) : resolve({...answer, asker});
      }),
  });

test('loads while any of its requests runs, and answers with results or with the error', async () => {
  const {result} = renderHook(() => useQuestions('ann'));
  expect(result.current.isLoading).toBe(false);

  const outcomes: Promise<object>[] = [];
  act(() => void outcomes.push(result.current.ask('first'), result.current.ask('second')));
  expect(result.current.isLoading).toBe(true);

  await act(async () => answers.second?.({found: 2}));
  expect(result.current.isLoading).toBe(true);

  const error = new NetworkingError({name: 'Server Error', errorCode: 'core.500'});
  await act(async () => answers.first?.(error));
  expect(result.current.isLoading).toBe(false);
  expect(await Promise.all(outcomes)).toEqual([{error}, {error: null, found: 2, asker: 'ann'}]);
});

test('its functions keep their identity and see what was drawn last', async () => {
  const {result, rerender} = renderHook(useQuestions, {initialProps: 'ann'});
  const {ask} = result.current;
  rerender('cleo');
  expect(result.current.ask).toBe(ask);

  let outcome: Promise<object> | undefined;
  act(() => void (outcome = ask('who')));
  await act(async () => answers.who?.({}));
  expect(await outcome).toMatchObject({asker: 'cleo'});
});
