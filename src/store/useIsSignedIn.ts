import {useCallback} from 'react';
import {useReduxSelector} from './hooks';
import {selectAccessToken} from './selectors';

/** Follows log-in and log-out at once. */
export const useIsSignedIn = () => Boolean(useReduxSelector(selectAccessToken));

/** Runs an action for players only, and its fallback, if there is one, for visitors. */
export function useExecuteIfAuthedElseFallback() {
  const isSignedIn = useIsSignedIn();
  return useCallback(
    (action: () => void, fallback?: () => void) => (isSignedIn ? action() : fallback?.()),
    [isSignedIn],
  );
}
