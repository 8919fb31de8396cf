import {useCallback, useEffect, useState} from 'react';

import {appState} from '@/platform/appState';
import {onBackOnline} from '@/platform/network';

/**
 * Whether this picture couldn't be had. It is tried again when the player comes back to the client, or the connection
 * does.
 */
export function useImageRetry(picture?: string | null) {
  const [failed, setFailed] = useState<string>();
  if (failed && failed !== picture) setFailed(undefined);
  const hasFailed = failed !== undefined;
  const [tries, setTries] = useState(1);

  useEffect(() => {
    if (!hasFailed) return undefined;
    const tryAgain = () => {
      setFailed(undefined);
      setTries(count => count + 1);
    };
    const stops = [
      appState.onChange(state => {
        if (state === 'active') tryAgain();
      }),
      onBackOnline(tryAgain),
    ];
    return () => stops.forEach(stop => stop());
  }, [hasFailed]);

  const markAsFailed = useCallback(() => setFailed(picture ?? undefined), [picture]);
  return {hasFailed, markAsFailed, tries};
}
