import {act, renderHook} from '@testing-library/react-native';

import {sseEventEmitter} from '@/realtime';

import {useNewLeaderboardListener} from './useNewLeaderboardListener';

jest.useFakeTimers();

test('useNewLeaderboardListener ignores events that are late, invalid, or from another contest', async () => {
  const passes: number[] = [];
  renderHook(() => useNewLeaderboardListener('c1', pass => passes.push(pass)));
  /** `delay` is a fraction of the maximum random delay, from 0 to 1. */
  const emitLeaderboard = (pass: number | string, delay: number, contestId = 'c1') => {
    jest.spyOn(Math, 'random').mockReturnValueOnce(delay);
    sseEventEmitter.emit('leaderboardCreatedEvent', {contestId, pass, changedQuestionIds: []});
  };
  emitLeaderboard('7', 0);
  emitLeaderboard('8', 0.9);
  emitLeaderboard('9', 0.1);
  emitLeaderboard('12', 0.2, 'c2');
  emitLeaderboard('', 0.2);
  emitLeaderboard(0, 0.2);
  await act(() => jest.advanceTimersByTimeAsync(500));
  expect(passes).toEqual([7, 9]);
});
