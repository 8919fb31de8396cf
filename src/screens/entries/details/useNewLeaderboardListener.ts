import {useRef} from 'react';

import {REALTIME_EVENTS, useSSEListener} from '@/realtime';

/** Calls `onNewPass` for each new version of a contest's leaderboard. Ignores events that arrive out of order. */
export function useNewLeaderboardListener(contestId: string, onNewPass: (pass: number) => void) {
  const latestPass = useRef(1);
  useSSEListener(REALTIME_EVENTS.LEADERBOARD_CREATED_EVENT, event => {
    if (event.contestId !== contestId) return;
    const pass = parseInt(String(event.pass), 10);
    if (Number.isNaN(pass) || pass < latestPass.current) return;
    latestPass.current = pass;
    onNewPass(pass);
  });
}
