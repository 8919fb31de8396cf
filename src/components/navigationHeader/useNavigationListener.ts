import {useEffect} from 'react';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import type {CommandName} from '@/platform/navigation/types';
import {useAppDispatch} from '@/store';
import {setCanShowProgressAnimation} from '@/store/ui';

/** What may cover the first screens of the tabs. */
type Covers = {modals: number; overlays: number; isPushed: boolean};

const nothing: Covers = {modals: 0, overlays: 0, isPushed: false};

const effects: {[name in CommandName]?: (covers: Covers) => Partial<Covers>} = {
  showModal: ({modals}) => ({modals: modals + 1}),
  dismissModal: ({modals}) => ({modals: Math.max(0, modals - 1)}),
  dismissAllModals: () => ({modals: 0}),
  showOverlay: ({overlays}) => ({overlays: overlays + 1}),
  dismissOverlay: ({overlays}) => ({overlays: Math.max(0, overlays - 1)}),
  dismissAllOverlays: () => ({overlays: 0}),
  push: () => ({isPushed: true}),
};

const firstScreens: string[] = [
  NAVIGATION_SCREENS.LOBBY.HOME,
  NAVIGATION_SCREENS.LOBBY.PICK_EM,
  NAVIGATION_SCREENS.MY_CONTESTS.HOME,
  NAVIGATION_SCREENS.COMMUNITY.HOME,
  NAVIGATION_SCREENS.PROMOS.HOME,
];

/** Holds the level bars still while something covers them. One screen runs it for all tabs. */
export function useNavigationListener() {
  const dispatch = useAppDispatch();

  useEffect(() => {
    let covers = nothing;
    const tell = () => {
      const isCovered = covers.modals > 0 || covers.overlays > 0 || covers.isPushed;
      dispatch(setCanShowProgressAnimation({canShowProgressAnimation: !isCovered}));
    };
    // Others write the flag too, so it is left alone until something changes here.
    const change = (changed: Partial<Covers> = {}) => {
      const next = {...covers, ...changed};
      const isSame =
        next.modals === covers.modals &&
        next.overlays === covers.overlays &&
        next.isPushed === covers.isPushed;
      if (isSame) return;
      covers = next;
      tell();
    };

    tell();
    const stops = [
      navigation.addListener('commandIssued', ({name}) => change(effects[name]?.(covers))),
      navigation.addListener('componentDidAppear', ({componentName}) => {
        if (firstScreens.includes(componentName)) change({isPushed: false});
      }),
    ];
    return () => stops.forEach(stop => stop());
  }, [dispatch]);
}
