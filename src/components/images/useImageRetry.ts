import {useCallback, useEffect, useState} from 'react';

import {appState} from '@/platform/appState';
import {onBackOnline} from '@/platform/network';

/** Retries a failed image when the player returns to the app or the device is back online. */
export function useImageRetry(uri?: string | null) {
  const [failedUri, setFailedUri] = useState<string>();
  if (failedUri && failedUri !== uri) setFailedUri(undefined);
  const hasFailed = failedUri !== undefined;
  /** Increases with each retry. */
  const [attempt, setAttempt] = useState(1);

  useEffect(() => {
    if (!hasFailed) return undefined;
    const retry = () => {
      setFailedUri(undefined);
      setAttempt(count => count + 1);
    };
    const unsubscribers = [
      appState.onChange(state => {
        if (state === 'active') retry();
      }),
      onBackOnline(retry),
    ];
    return () => unsubscribers.forEach(unsubscribe => unsubscribe());
  }, [hasFailed]);

  const markAsFailed = useCallback(() => setFailedUri(uri ?? undefined), [uri]);
  return {hasFailed, markAsFailed, attempt};
}
