import {useEffect} from 'react';

import {getCurrentTree, onTreeRendered} from '@/platform/navigation/container';
import {getOverlays, onOverlaysChange} from '@/platform/navigation/overlayStore';
import {countStepsBack} from '@/platform/navigation/tree';
import {useAppDispatch} from '@/store';
import {setCanShowProgressAnimation} from '@/store/ui';

/** Returns whether a modal, a pushed screen, or any overlay is open, including banners. */
const areTabsCovered = () => countStepsBack(getCurrentTree()) > 0 || getOverlays().length > 0;

/** Pauses the loyalty progress animation while the tabs are covered. Call this only once, not in each tab. */
export function useNavigationListener() {
  const dispatch = useAppDispatch();

  useEffect(() => {
    let wasCovered: boolean | undefined;
    const updateStore = () => {
      const isCovered = areTabsCovered();
      // Payments also set `canShowProgressAnimation`. Don't overwrite their value if nothing has changed.
      if (isCovered === wasCovered) return;
      wasCovered = isCovered;
      dispatch(setCanShowProgressAnimation({canShowProgressAnimation: !isCovered}));
    };

    updateStore();
    const unsubscribers = [onTreeRendered(updateStore), onOverlaysChange(updateStore)];
    return () => unsubscribers.forEach(unsubscribe => unsubscribe());
  }, [dispatch]);
}
