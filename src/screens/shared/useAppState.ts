import {useEffect, useRef} from 'react';

import {appState} from '@/platform/appState';

type Reactions = {onReturnToForeground?: () => void; onBackground?: () => void};

/** Tells a screen when the client comes back to the front or goes to the background. */
export function useAppState({onReturnToForeground, onBackground}: Reactions) {
  const lastState = useRef(appState.current());

  useEffect(
    () =>
      appState.onChange(state => {
        if (lastState.current !== 'active' && state === 'active') onReturnToForeground?.();
        if (lastState.current !== 'background' && state === 'background') onBackground?.();
        lastState.current = state;
      }),
    [onReturnToForeground, onBackground],
  );
}
