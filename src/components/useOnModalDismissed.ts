import {useEffect, useRef} from 'react';

import {navigation} from '@/platform/navigation';
import {getModalId} from '@/utils/modals';

/** Tells when the modal that shows this screen is gone, whatever closed it. Who asks first is told. */
export function useOnModalDismissed(screen: string | undefined, onDismiss?: () => void) {
  const first = useRef({screen, onDismiss});

  useEffect(() => {
    const {screen, onDismiss} = first.current;
    if (!screen || !onDismiss) return;
    const stop = navigation.addListener('modalDismissed', ({stackId}) => {
      if (stackId === getModalId(screen)) onDismiss();
    });
    // A modal's screen is gone just before its dismissal is told.
    return () => void setTimeout(stop);
  }, []);
}
