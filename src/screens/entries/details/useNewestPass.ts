import {useEffect, useRef, useState} from 'react';

import {useRefetch} from '@/screens/shared/useRefetch';
import {useReplyOrder, type OperationError, type Outcome} from '@/utils';

import {useNewPass} from './useNewPass';

type Reading<Answer extends object> = {
  contestId: string;
  /** Which leaderboard is read at first; live events bring the later ones. */
  pass: number;
  read: (pass: number) => Promise<Outcome<Answer>>;
  onAnswer: (answer: Answer) => void;
};

/** Reads a contest's leaderboard, and each that follows, until there is an answer. */
export function useNewestPass<Answer extends object>({contestId, pass, read, onAnswer}: Reading<Answer>) {
  const [error, setError] = useState<OperationError | null>(null);
  const newest = useRef(0);
  const begin = useReplyOrder();

  const {renew} = useRefetch(async () => {
    if (!newest.current) return {};
    const turn = begin();
    const outcome = await read(newest.current);
    if (turn.isLate()) return {};
    setError(outcome.error ?? null);
    if (outcome.error) return outcome;
    turn.use();
    onAnswer(outcome as Answer);
    return {};
  });
  const follow = (next: number) => {
    newest.current = next;
    void renew();
  };
  const latestFollow = useRef(follow);
  // Who names it may learn of a leaderboard only after its event has told.
  useEffect(() => {
    // Written as text here and there.
    const named = Number(pass);
    if (named > newest.current) latestFollow.current(named);
  }, [pass]);
  useNewPass(contestId, follow);

  return {error, retry: () => renew(1)};
}
