import {useCallback, useEffect, useRef} from 'react';

import {useIsScreenInView, useNavigation} from '@/navigation';
import {useFreezeScreen} from '@/store';

/**
 * Returns a function that closes the modal. Also closes it automatically when `isEmpty` is true. While another screen
 * covers the modal, it stays open. Await the function before you show a failure banner, because closing a screen clears
 * its banner.
 */
export function useCloseModal(componentId: string, {isEmpty}: {isEmpty: boolean}) {
  const {dismissModal} = useNavigation(componentId);
  const isInView = useIsScreenInView();
  const latestIsInView = useRef(isInView);
  const dismissal = useRef<Promise<void>>(undefined);

  const freezeScreen = useFreezeScreen();
  const close = useCallback(async () => {
    if (latestIsInView.current && !dismissal.current) {
      freezeScreen();
      dismissal.current = dismissModal();
    }
    await dismissal.current;
  }, [dismissModal, freezeScreen]);
  useEffect(() => {
    latestIsInView.current = isInView;
    if (isInView && isEmpty) void close();
  }, [isInView, isEmpty, close]);
  return close;
}
