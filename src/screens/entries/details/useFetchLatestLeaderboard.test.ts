import {act, renderHook} from '@testing-library/react-native';

import {sseEventEmitter} from '@/realtime';

import {useFetchLatestLeaderboard} from './useFetchLatestLeaderboard';

jest.useFakeTimers();

test('useFetchLatestLeaderboard ignores events that are late, invalid, or from another contest', async () => {
  const fetchLeaderboard = jest.fn(async () => ({error: null}));
  renderHook(() =>
    useFetchLatestLeaderboard({contestId: 'c1', pass: 7, fetchLeaderboard, onResponse: () => {}}),
  );
  /** `delay` is a fraction of the maximum random delay, from 0 to 1. */
  const emitLeaderboard = (pass: number | string, delay: number, contestId = 'c1') => {
    jest.spyOn(Math, 'random').mockReturnValueOnce(delay);
    sseEventEmitter.emit('leaderboardCreatedEvent', {contestId, pass, changedQuestionIds: []});
  };
  emitLeaderboard('6', 0);
  emitLeaderboard('8', 0.9);
  emitLeaderboard('9', 0.1);
  emitLeaderboard('12', 0.2, 'c2');
  emitLeaderboard('', 0.2);
  emitLeaderboard(0, 0.2);
  await act(() => jest.advanceTimersByTimeAsync(500));
  expect(fetchLeaderboard.mock.calls).toEqual([[7], [9]]);
});
