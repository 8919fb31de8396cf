import {useRef} from 'react';

import {REALTIME_EVENTS, useSSEListener} from '@/realtime';

/** Tells of each new leaderboard of a contest. Events overtake each other: one that comes late tells of an old one. */
export function useNewLeaderboardListener(contestId: string, onNewPass: (pass: number) => void) {
  const newest = useRef(1);
  useSSEListener(REALTIME_EVENTS.LEADERBOARD_CREATED_EVENT, ({contestId: changed, pass}) => {
    const announced = parseInt(String(pass), 10);
    if (changed !== contestId || !(announced >= newest.current)) return;
    newest.current = announced;
    onNewPass(announced);
  });
}
