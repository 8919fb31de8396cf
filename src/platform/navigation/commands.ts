/*
 * Implements the navigation commands and queries that the rest of the app calls. Commands that
 * change screens pass a function to `changeTree`, which runs it on the latest tree when earlier
 * changes have finished. Queries read the current tree immediately, so they don't reflect commands
 * that are still waiting.
 */
import {isInView} from './componentEvents';
import {changeTree, getCurrentTree, waitForNavigation} from './container';
import {addListener} from './events';
import {mergeOptions, getScreenInstance, setDefaultOptions} from './instances';
import {createModalRoute, createRootRoute, createScreenRoute} from './layouts';
import {
  addOverlay,
  getBlockingOverlay,
  removeAllOverlays,
  removeBlockingOverlays,
  removeOverlay,
} from './overlayStore';
import {registerComponent} from './registry';
import {getBottomTabsHeight, getStatusBarHeight, topBarHeight} from './sizes';
import {findScreen, findScreenAbove, findStack, findTabs, isTopScreen} from './findRoutes';
import {countStepsBack, findTopScreen, getRootScreen, getScreens, type Route, type Tree} from './tree';
import {
  addModal,
  popScreen,
  popToFirstScreen,
  popToScreen,
  pushScreen,
  removeAllModals,
  removeModal,
  replaceRoot,
  selectTab,
} from './treeUpdates';
import type {Navigation, NavigationOptions} from './types';

const toScreenInstance = (screen: Route | undefined) => screen && getScreenInstance(screen.key);

/**
 * Options go to the tabs with this ID, or else to the matching screen, but `bottomTab` is split
 * off. For a tab with the screens A and B, merging `bottomTab` into B stores it on A. If the ID
 * matches nothing, the options are dropped.
 */
function mergeOptionsById(tree: Tree, id: string, {bottomTab, ...options}: NavigationOptions) {
  const target = findTabs(tree, id) ?? findScreen(tree, id);
  if (target) mergeOptions(target.key, options);

  // `TabBar` reads a tab button's options from the first screen in the tab.
  const stack = findStack(tree, id);
  if (bottomTab && stack) mergeOptions(getScreens(stack)[0]!.key, {bottomTab});
}

export const navigation: Navigation = {
  registerComponent,
  addListener,
  setDefaultOptions,

  // The overlays start closing right away, while the root change waits for its turn in the queue.
  setRoot(root) {
    // Keep banners open, because they may explain why the root is changing.
    void removeBlockingOverlays();
    return changeTree(tree => replaceRoot(tree, createRootRoute(root)));
  },

  // The route is built in a callback because it needs the key of its stack, which is known only
  // when the change runs.
  push: (id, screen) =>
    changeTree(tree => pushScreen(tree, id, stack => createScreenRoute(screen, stack.key))),
  pop: id => changeTree(tree => popScreen(tree, id)),
  popTo: id => changeTree(tree => popToScreen(tree, id)),
  popToRoot: id => changeTree(tree => popToFirstScreen(tree, id)),

  showModal: stack => changeTree(tree => addModal(tree, createModalRoute(stack))),
  dismissModal: id => changeTree(tree => removeModal(tree, id)),
  dismissAllModals: () => changeTree(removeAllModals),

  showOverlay: addOverlay,
  dismissOverlay: removeOverlay,
  dismissAllOverlays: removeAllOverlays,

  // Merging inside `changeTree` lets options reach a screen whose push is still queued. Without a
  // tab index the same tree is returned, so nothing is dispatched. The check is against
  // `undefined` because 0 selects the first tab.
  mergeOptions(id, {bottomTabs: {currentTabIndex, ...bottomTabs} = {}, ...options}) {
    void changeTree(tree => {
      mergeOptionsById(tree, id, {...options, bottomTabs});
      return currentTabIndex === undefined ? tree : selectTab(tree, id, currentTabIndex);
    });
  },

  getScreenAbove: id => toScreenInstance(findScreenAbove(getCurrentTree(), id)),
  getTopScreen: () => toScreenInstance(findTopScreen(getCurrentTree())),
  isOnTop: id => isTopScreen(getCurrentTree(), id),
  // Screens in hidden tabs or behind modals also count as open.
  isOpen: id => findStack(getCurrentTree(), id) !== undefined,
  getRootScreenId: () => getRootScreen(getCurrentTree())?.key,
  isAnythingOpen: () => countStepsBack(getCurrentTree()) > 0 || getBlockingOverlay() !== undefined,
  isInView,
  waitForNavigation,

  // This is a function so that the heights are read at the time of the call.
  constants: () => ({
    topBarHeight,
    statusBarHeight: getStatusBarHeight(),
    bottomTabsHeight: getBottomTabsHeight(),
  }),
};
