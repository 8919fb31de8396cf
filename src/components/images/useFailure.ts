import {useCallback, useEffect, useState} from 'react';

import {appState} from '@/platform/appState';

/** Whether this picture couldn't be had. It is tried again when the player comes back to the client. */
export function useFailure(picture?: string | null) {
  const [failed, setFailed] = useState<string>();
  if (failed && failed !== picture) setFailed(undefined);
  const hasFailed = failed !== undefined;

  useEffect(() => {
    if (!hasFailed) return undefined;
    return appState.onChange(state => {
      if (state === 'active') setFailed(undefined);
    });
  }, [hasFailed]);

  const giveUp = useCallback(() => setFailed(picture ?? undefined), [picture]);
  return {hasFailed, giveUp};
}
