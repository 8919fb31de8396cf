import {useEffect} from 'react';

import {getCurrentTree, onTreeRendered} from '@/platform/navigation/container';
import {getOverlays, onOverlaysChange} from '@/platform/navigation/overlayStore';
import {countStepsBack} from '@/platform/navigation/tree';
import {useAppDispatch} from '@/store';
import {setCanShowProgressAnimation} from '@/store/ui';

/** Pauses the loyalty progress animation while the tabs are covered. Call this only once, not in each tab. */
export function useNavigationListener() {
  const dispatch = useAppDispatch();

  useEffect(() => {
    // Overlays that are already open when the tabs mount don't pause the animation.
    const initialOverlays = getOverlays();
    let wasCovered: boolean | undefined;

    const updateStore = () => {
      const hasNewOverlay = getOverlays().some(overlay => !initialOverlays.includes(overlay));
      const isCovered = hasNewOverlay || countStepsBack(getCurrentTree()) > 0;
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
