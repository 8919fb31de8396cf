import {useEffect, useRef} from 'react';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';

/**
 * Returns a function that waits until all popups are closed. Await it before showing another popup so that a tap on
 * the old popup can't hit the new one. The promise never resolves if the caller unmounts first.
 */
export function useWaitForPopups() {
  const openPopupIds = useRef(new Set<string>());
  const onAllClosed = useRef(() => {});

  useEffect(() => {
    const unsubscribers = [
      navigation.addListener('componentDidAppear', ({componentName, instanceId}) => {
        if (componentName === NAVIGATION_SCREENS.GENERAL.POPUP) openPopupIds.current.add(instanceId);
      }),
      navigation.addListener('componentDidDisappear', ({instanceId}) => {
        const wasPopup = openPopupIds.current.delete(instanceId);
        if (wasPopup && openPopupIds.current.size === 0) onAllClosed.current();
      }),
    ];
    return () => unsubscribers.forEach(unsubscribe => unsubscribe());
  }, []);

  return async () => {
    if (openPopupIds.current.size === 0) return;
    await new Promise<void>(resolve => {
      onAllClosed.current = resolve;
    });
  };
}
