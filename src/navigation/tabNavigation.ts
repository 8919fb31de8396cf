import {NAVIGATION_ROOTS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import {closeDrawers} from '@/platform/navigation/overlayStore';
import type {ScreenLayout} from '@/platform/navigation/types';
import {internalEventEmitter} from '@/realtime/emitters';

import {appTabRoots, moreGamesTabIndex} from './tabs';

export function selectTab(currentTabIndex: number) {
  navigation.mergeOptions(NAVIGATION_ROOTS.BOTTOM_TABS, {bottomTabs: {currentTabIndex}});
}

/** Selects the More Games tab and closes all drawers and modals. Screens that were pushed onto the tab stay open. */
export function showMoreGamesTab() {
  closeDrawers();
  void navigation.dismissAllModals();
  selectTab(moreGamesTabIndex);
}

const promotionsTabIndex = appTabRoots.indexOf(NAVIGATION_ROOTS.PROMOS);

/** Only some editions have a promotions tab. */
export const hasPromotionsTab = promotionsTabIndex >= 0;

/** Selects the promotions tab, closes the modals above it, and scrolls its list to the top. */
export function showPromotionsTab() {
  // Select the tab before closing the modals. Otherwise, the previous tab would flash.
  selectTab(promotionsTabIndex);
  void navigation.dismissAllModals();
  internalEventEmitter.emit('rewardsAskedFor');
}

/** Selects the Pick 'Em tab and returns it to its first screen. */
export async function showPickEmTab() {
  await navigation.dismissAllModals();
  await navigation.popToRoot(NAVIGATION_ROOTS.LOBBY).catch(() => {});
  selectTab(appTabRoots.indexOf(NAVIGATION_ROOTS.LOBBY));
}

/** Asks the player for confirmation, and calls `leave` if they agree. */
type LeaveGuard = (leave: () => void) => void;
let leaveGuard: LeaveGuard | undefined;

/** Runs `guard` before `resetToTab` closes all screens. Returns a function that removes the guard. */
export function registerLeaveGuard(guard: LeaveGuard) {
  leaveGuard = guard;
  return () => {
    if (leaveGuard === guard) leaveGuard = undefined;
  };
}

export async function dismissAll() {
  await navigation.dismissAllModals();
  await navigation.dismissAllOverlays();
}

/**
 * Closes all modals and overlays, returns each tab to its first screen, and selects a tab. Never resolves if a leave
 * guard keeps the current screen open.
 */
export async function resetToTab(tabIndex: number) {
  if (leaveGuard) await new Promise<void>(leaveGuard);
  await dismissAll();
  for (const tabRoot of appTabRoots) await navigation.popToRoot(tabRoot);
  selectTab(tabIndex);
}

/** Returns each tab to its first screen, selects the More Games tab, and pushes a screen. */
export async function resetRootsSetLobbyRoot(componentId: string, layout: ScreenLayout) {
  try {
    await resetToTab(moreGamesTabIndex);
    await navigation.push(componentId, layout);
  } catch {
    // The tabs are no longer open, for example after a logout.
  }
}
