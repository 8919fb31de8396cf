import {useCallback, useEffect, useRef} from 'react';

import {useIsScreenInView, useNavigation} from '@/navigation';
import {useFreezeScreen} from '@/store';

/**
 * Closes a modal once, also when there is nothing left for it to show. Below another screen it waits: what emptied it
 * is noticed again on the way back. The promise ends when the modal is gone, so that what is said then stays.
 */
export function useCloseModal(componentId: string, {isEmpty}: {isEmpty: boolean}) {
  const {dismissModal} = useNavigation(componentId);
  const isInView = useIsScreenInView();
  const latestView = useRef(isInView);
  const closing = useRef<Promise<void>>(undefined);

  const keepLook = useFreezeScreen();
  const close = useCallback(async () => {
    if (latestView.current && !closing.current) {
      keepLook();
      closing.current = dismissModal();
    }
    await closing.current;
  }, [dismissModal, keepLook]);
  useEffect(() => {
    latestView.current = isInView;
    if (isInView && isEmpty) void close();
  }, [isInView, isEmpty, close]);
  return close;
}
