import {useCallback} from 'react';
import {useReduxSelector} from './hooks';
import {selectAccessToken} from './selectors';

export const useIsSignedIn = () => Boolean(useReduxSelector(selectAccessToken));

export function useExecuteIfAuthedElseFallback() {
  const isSignedIn = useIsSignedIn();
  return useCallback(
    (action: () => void, fallback?: () => void) => {
      if (isSignedIn) action();
      else fallback?.();
    },
    [isSignedIn],
  );
}
