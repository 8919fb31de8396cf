import {useEffect, useRef, useState} from 'react';

import {useRefetch} from '@/screens/shared/useRefetch';
import {useRequestOrder, type OperationError, type RequestResult} from '@/utils';

import {useNewLeaderboardListener} from './useNewLeaderboardListener';

type Reading<Answer extends object> = {
  contestId: string;
  /** Which leaderboard is read at first; live events bring the later ones. */
  pass: number;
  fetchLeaderboard: (pass: number) => Promise<RequestResult<Answer>>;
  onResponse: (answer: Answer) => void;
};

/** Reads a contest's leaderboard, and each that follows, until there is an answer. */
export function useFetchLatestLeaderboard<Answer extends object>({
  contestId,
  pass,
  fetchLeaderboard,
  onResponse,
}: Reading<Answer>) {
  const [error, setError] = useState<OperationError | null>(null);
  const newest = useRef(0);
  const begin = useRequestOrder();

  const {refetch} = useRefetch(async () => {
    if (!newest.current) return {};
    const turn = begin();
    const outcome = await fetchLeaderboard(newest.current);
    if (turn.isStale()) return {};
    setError(outcome.error ?? null);
    if (outcome.error) return outcome;
    turn.accept();
    onResponse(outcome as Answer);
    return {};
  });
  const follow = (next: number) => {
    newest.current = next;
    void refetch();
  };
  const latestFollow = useRef(follow);
  // Who names it may learn of a leaderboard only after its event has told.
  useEffect(() => {
    // Written as text here and there.
    const named = Number(pass);
    if (named > newest.current) latestFollow.current(named);
  }, [pass]);
  useNewLeaderboardListener(contestId, follow);

  return {error, retry: () => refetch(1)};
}
