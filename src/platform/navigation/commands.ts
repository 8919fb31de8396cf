import {isInView} from './componentEvents';
import {changeTree, getCurrentTree, waitForNavigation} from './container';
import {addListener, emit} from './events';
import {mergeOptions, getScreenInstance, setDefaultOptions} from './instances';
import {createModalRoute, createRootRoute, createScreenRoute} from './layouts';
import {
  addOverlay,
  getCoveringOverlay,
  removeAllOverlays,
  removeCoveringOverlays,
  removeOverlay,
} from './overlayStore';
import {registerComponent} from './registry';
import {getBottomTabsHeight, getStatusBarHeight, topBarHeight} from './sizes';
import {
  countStepsBack,
  findScreen,
  findStack,
  findTabs,
  getRootScreen,
  isTopScreen,
  findScreenAbove,
  getScreens,
  findTopScreen,
  withModal,
  withoutModal,
  withoutModals,
  withRoot,
  withScreenOnTop,
  withScreenPopped,
  withScreenPushed,
  withStackAtRoot,
  withTabSelected,
  type Route,
  type Tree,
} from './tree';
import type {CommandName, Navigation, NavigationOptions} from './types';

const instanceOf = (screen: Route | undefined) => screen && getScreenInstance(screen.key);

const issued = (name: CommandName) => emit('commandIssued', {name});

function mergeShownOptions(tree: Tree, id: string, {bottomTab, ...options}: NavigationOptions) {
  const target = findTabs(tree, id) ?? findScreen(tree, id);
  if (target) mergeOptions(target.key, options);

  // A tab's button belongs to its lowest screen, whichever screen of the tab is named.
  const stack = findStack(tree, id);
  if (bottomTab && stack) mergeOptions(getScreens(stack)[0]!.key, {bottomTab});
}

export const navigation: Navigation = {
  registerComponent,
  addListener,

  setDefaultOptions(options) {
    issued('setDefaultOptions');
    setDefaultOptions(options);
  },

  setRoot(root) {
    issued('setRoot');
    // They belonged to the old screens. A banner may tell what led to the new ones.
    void removeCoveringOverlays();
    return changeTree(tree => withRoot(tree, createRootRoute(root)));
  },

  push(id, screen) {
    issued('push');
    return changeTree(tree => withScreenPushed(tree, id, stack => createScreenRoute(screen, stack.key)));
  },

  pop(id) {
    issued('pop');
    return changeTree(tree => withScreenPopped(tree, id));
  },

  popTo(id) {
    issued('popTo');
    return changeTree(tree => withScreenOnTop(tree, id));
  },

  popToRoot(id) {
    issued('popToRoot');
    return changeTree(tree => withStackAtRoot(tree, id));
  },

  showModal(stack) {
    issued('showModal');
    return changeTree(tree => withModal(tree, createModalRoute(stack)));
  },

  dismissModal(id) {
    issued('dismissModal');
    return changeTree(tree => withoutModal(tree, id));
  },

  dismissAllModals() {
    issued('dismissAllModals');
    return changeTree(withoutModals);
  },

  showOverlay(overlay) {
    issued('showOverlay');
    return addOverlay(overlay);
  },

  dismissOverlay(id) {
    issued('dismissOverlay');
    return removeOverlay(id);
  },

  dismissAllOverlays() {
    issued('dismissAllOverlays');
    return removeAllOverlays();
  },

  mergeOptions(id, {bottomTabs: {currentTabIndex, ...bottomTabs} = {}, ...options}) {
    issued('mergeOptions');
    void changeTree(tree => {
      mergeShownOptions(tree, id, {...options, bottomTabs});
      return currentTabIndex === undefined ? tree : withTabSelected(tree, id, currentTabIndex);
    });
  },

  getScreenAbove: id => instanceOf(findScreenAbove(getCurrentTree(), id)),
  getTopScreen: () => instanceOf(findTopScreen(getCurrentTree())),
  isOnTop: id => isTopScreen(getCurrentTree(), id),
  isOpen: id => findStack(getCurrentTree(), id) !== undefined,
  getRootScreenId: () => getRootScreen(getCurrentTree())?.key,
  isAnythingOpen: () => countStepsBack(getCurrentTree()) > 0 || getCoveringOverlay() !== undefined,
  isInView,
  waitForNavigation,

  constants: () => ({
    topBarHeight,
    statusBarHeight: getStatusBarHeight(),
    bottomTabsHeight: getBottomTabsHeight(),
  }),
};
