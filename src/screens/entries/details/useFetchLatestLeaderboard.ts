import {useCallback, useEffect, useRef, useState} from 'react';

import {REALTIME_EVENTS, useSSEListener} from '@/realtime';
import {useRefetch} from '@/screens/shared/useRefetch';
import {useRequestOrder, type OperationError, type RequestResult} from '@/utils';

type Options<Data extends object> = {
  contestId: string;
  /** Initial version of the leaderboard. */
  pass: number;
  fetchLeaderboard: (pass: number) => Promise<RequestResult<Data>>;
  onResponse: (data: Data) => void;
};

/** Fetches a contest's leaderboard and refetches it for each new version. Retries failed requests. */
export function useFetchLatestLeaderboard<Data extends object>({
  contestId,
  pass,
  fetchLeaderboard,
  onResponse,
}: Options<Data>) {
  const [error, setError] = useState<OperationError | null>(null);
  const latestPass = useRef(0);
  const startRequest = useRequestOrder();

  const {refetch} = useRefetch(async () => {
    if (!latestPass.current) return {};
    const request = startRequest();
    const result = await fetchLeaderboard(latestPass.current);
    if (request.isStale()) return {};
    setError(result.error ?? null);
    if (result.error) return result;
    request.accept();
    onResponse(result as Data);
    return {};
  });
  const fetchPass = useCallback(
    (newPass: number) => {
      latestPass.current = newPass;
      void refetch();
    },
    [refetch],
  );

  useEffect(() => {
    // The server may send `pass` as a string.
    const entryPass = Number(pass);
    // An event may have already announced this version or a newer one.
    if (entryPass > latestPass.current) fetchPass(entryPass);
  }, [pass, fetchPass]);
  useSSEListener(REALTIME_EVENTS.LEADERBOARD_CREATED_EVENT, event => {
    if (event.contestId !== contestId) return;
    const newPass = parseInt(String(event.pass), 10);
    // Events can arrive out of order.
    if (newPass >= latestPass.current) fetchPass(newPass);
  });

  return {error, retry: () => refetch(1)};
}
