import {useEffect} from 'react';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import type {CommandName} from '@/platform/navigation/types';
import {useAppDispatch} from '@/store';
import {setCanShowProgressAnimation} from '@/store/ui';

/** Modals, overlays, and pushed screens in front of the tabs. */
type Covers = {modals: number; overlays: number; isPushed: boolean};

const noCovers: Covers = {modals: 0, overlays: 0, isPushed: false};

const getChangesByCommand: {[name in CommandName]?: (covers: Covers) => Partial<Covers>} = {
  showModal: ({modals}) => ({modals: modals + 1}),
  dismissModal: ({modals}) => ({modals: Math.max(0, modals - 1)}),
  dismissAllModals: () => ({modals: 0}),
  showOverlay: ({overlays}) => ({overlays: overlays + 1}),
  dismissOverlay: ({overlays}) => ({overlays: Math.max(0, overlays - 1)}),
  dismissAllOverlays: () => ({overlays: 0}),
  push: () => ({isPushed: true}),
};

const tabRootScreens: string[] = [
  NAVIGATION_SCREENS.LOBBY.HOME,
  NAVIGATION_SCREENS.LOBBY.PICK_EM,
  NAVIGATION_SCREENS.MY_CONTESTS.HOME,
  NAVIGATION_SCREENS.COMMUNITY.HOME,
  NAVIGATION_SCREENS.PROMOS.HOME,
];

/** Pauses the loyalty progress animation while the tabs are covered. Call this only once, not in each tab. */
export function useNavigationListener() {
  const dispatch = useAppDispatch();

  useEffect(() => {
    let covers = noCovers;
    const updateStore = () => {
      const isCovered = covers.modals > 0 || covers.overlays > 0 || covers.isPushed;
      dispatch(setCanShowProgressAnimation({canShowProgressAnimation: !isCovered}));
    };
    const updateCovers = (changes: Partial<Covers> = {}) => {
      const newCovers = {...covers, ...changes};
      const isUnchanged =
        newCovers.modals === covers.modals &&
        newCovers.overlays === covers.overlays &&
        newCovers.isPushed === covers.isPushed;
      // Payments also set `canShowProgressAnimation`. Don't overwrite their value if nothing has changed.
      if (isUnchanged) return;
      covers = newCovers;
      updateStore();
    };

    updateStore();
    const unsubscribers = [
      navigation.addListener('commandIssued', ({name}) => updateCovers(getChangesByCommand[name]?.(covers))),
      navigation.addListener('componentDidAppear', ({componentName}) => {
        if (tabRootScreens.includes(componentName)) updateCovers({isPushed: false});
      }),
    ];
    return () => unsubscribers.forEach(unsubscribe => unsubscribe());
  }, [dispatch]);
}
