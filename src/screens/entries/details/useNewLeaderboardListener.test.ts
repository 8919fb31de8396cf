import {act, renderHook} from '@testing-library/react-native';

import {sseEventEmitter} from '@/realtime';

import {useNewLeaderboardListener} from './useNewLeaderboardListener';

jest.useFakeTimers();

test('a leaderboard whose event comes late does not replace the newer one', async () => {
  const passes: number[] = [];
  renderHook(() => useNewLeaderboardListener('c1', pass => passes.push(pass)));
  const announce = (pass: number | string, delay: number, contestId = 'c1') => {
    jest.spyOn(Math, 'random').mockReturnValueOnce(delay);
    sseEventEmitter.emit('leaderboardCreatedEvent', {contestId, pass, changedQuestionIds: []});
  };
  announce('7', 0);
  announce('8', 0.9);
  announce('9', 0.1);
  announce('12', 0.2, 'c2');
  announce('', 0.2);
  announce(0, 0.2);
  await act(() => jest.advanceTimersByTimeAsync(500));
  expect(passes).toEqual([7, 9]);
});
