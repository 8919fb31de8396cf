import {useCallback, useEffect, useRef} from 'react';

import {useIsScreenInView, useNavigation} from '@/navigation';
import {useFreezeScreen} from '@/store';

/**
 * Returns a function that closes the modal, unless another screen covers it. The modal also closes on its own when
 * `isEmpty` is true.
 *
 * To show a failure banner after closing the modal, await the function first. Closing a screen clears its banner.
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
