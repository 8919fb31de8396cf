import {useEffect, useRef} from 'react';

import {appState} from '@/platform/appState';

type Callbacks = {
  /** Also runs when the app was only inactive, for example behind a system dialog. */
  onReturnToForeground?: () => void;
  onBackground?: () => void;
};

export function useAppState({onReturnToForeground, onBackground}: Callbacks) {
  const previousState = useRef(appState.current());

  useEffect(
    () =>
      appState.onChange(state => {
        if (previousState.current !== 'active' && state === 'active') onReturnToForeground?.();
        if (previousState.current !== 'background' && state === 'background') onBackground?.();
        previousState.current = state;
      }),
    [onReturnToForeground, onBackground],
  );
}
