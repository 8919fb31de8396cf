import {useEffect, useRef} from 'react';

import {navigation} from '@/platform/navigation';
import {getModalId} from '@/utils/modals';

/**
 * Calls `onDismiss` once, after the modal with this screen has closed. Only uses the arguments from the first render.
 */
export function useOnModalDismissed(screen: string | undefined, onDismiss?: () => void) {
  const initialArguments = useRef({screen, onDismiss});

  useEffect(() => {
    const {screen, onDismiss} = initialArguments.current;
    if (!screen || !onDismiss) return;
    const unsubscribe = navigation.addListener('modalDismissed', ({stackId}) => {
      if (stackId !== getModalId(screen)) return;
      unsubscribe();
      onDismiss();
    });
    return () => {
      // Unsubscribe later, because the modal's screen unmounts just before the event.
      setTimeout(unsubscribe);
    };
  }, []);
}
