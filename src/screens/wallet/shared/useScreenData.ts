import {useEffect, useEffectEvent, useState} from 'react';

import {useRefetch} from '@/screens/shared/useRefetch';
import {useRefetchOnReconnect} from '@/screens/shared/useRefetchOnReconnect';
import {useIsMounted, useRequestOrder, type OperationError, type RequestResult} from '@/utils';

/**
 * Fetches the data that a screen needs, and refetches it after each reconnect. `data` is undefined until it has loaded.
 * `onFailure` is called if the first request fails, and must close the screen.
 */
export function useScreenData<Data extends object>(
  fetchData: () => Promise<RequestResult<Data>>,
  onFailure: (error: OperationError) => void,
) {
  const [data, setData] = useState<Data>();
  const startRequest = useRequestOrder();
  const fetchLatestData = async () => {
    const request = startRequest();
    const response = await fetchData();
    if (!response.error && request.accept()) setData(response);
    return response;
  };

  const isMounted = useIsMounted();
  const fetchInitialData = useEffectEvent(fetchLatestData);
  const handleFailure = useEffectEvent(onFailure);
  useEffect(() => {
    const load = async () => {
      const {error} = await fetchInitialData();
      if (error && isMounted.current) handleFailure(error);
    };
    void load();
  }, [isMounted]);

  const {refetch} = useRefetch(fetchLatestData);
  useRefetchOnReconnect(() => {
    if (data) void refetch();
  });
  return {data, refetch};
}
