import {useCallback} from 'react';

import {useIsSignedIn} from '@/store/useIsSignedIn';

export {useIsSignedIn};

/** Runs an action for players only, and its fallback, if there is one, for visitors. */
export function useExecuteIfAuthedElseFallback() {
  const isSignedIn = useIsSignedIn();
  return useCallback(
    (action: () => void, fallback?: () => void) => (isSignedIn ? action() : fallback?.()),
    [isSignedIn],
  );
}
