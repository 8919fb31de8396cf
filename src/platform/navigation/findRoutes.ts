/** Finds routes by stack or screen ID. If several open screens have the same ID, finds the topmost one. */
import {findTopScreen, getScreens, getSelectedTab, MODAL, TABS, type Route, type Tree} from './tree';

const hasId = (route: Route, id: string) => route.key === id || route.params?.id === id;

/** Returns whether the ID belongs to this route or to any route in it. */
export const containsId = (route: Route, id: string): boolean =>
  hasId(route, id) || Boolean(route.state?.routes.some(child => containsId(child, id)));

function getTabsSelectedFirst(tabs: Route): Route[] {
  const selectedTab = getSelectedTab(tabs);
  const hiddenTabs = (tabs.state?.routes ?? []).filter(tab => tab !== selectedTab);
  return selectedTab ? [selectedTab, ...hiddenTabs] : hiddenTabs;
}

/** Returns the topmost stack that has this ID or contains a screen with this ID. */
export function findStack(tree: Tree, stackOrScreenId: string): Route | undefined {
  const stacksFromTop = [...tree.routes]
    .reverse()
    .flatMap(route => (route.name === TABS ? getTabsSelectedFirst(route) : [route]));
  return stacksFromTop.find(stack => containsId(stack, stackOrScreenId));
}

/** Returns the topmost screen with this ID. For the ID of a stack, returns the stack's top screen. */
export function findScreen(tree: Tree, stackOrScreenId: string): Route | undefined {
  const screens = getScreens(findStack(tree, stackOrScreenId));
  const screenWithId = screens.findLast(screen => hasId(screen, stackOrScreenId));
  const topScreen = screens.at(-1);
  return screenWithId ?? topScreen;
}

/** Returns the top screen of the stack that contains this screen, or undefined if this screen is at the top. */
export function findScreenAbove(tree: Tree, id: string): Route | undefined {
  const topScreen = getScreens(findStack(tree, id)).at(-1);
  return topScreen === findScreen(tree, id) ? undefined : topScreen;
}

export function isTopScreen(tree: Tree, id: string) {
  const topScreen = findTopScreen(tree);
  return topScreen !== undefined && topScreen === findScreen(tree, id);
}

/**
 * Returns whether another screen or a modal is in front of this screen. Screens in hidden tabs don't count as covered.
 */
export function isCovered(tree: Tree, id: string) {
  const topRoute = tree.routes.at(-1);
  if (!topRoute || !findStack(tree, id)) return false;
  const isBehindModal = !containsId(topRoute, id);
  return isBehindModal || findScreenAbove(tree, id) !== undefined;
}

/** How a screen can be closed: `above` by popping it, `modal` by dismissing the modal, and `root` not at all. */
export function getPresentation(tree: Tree, id: string): 'above' | 'modal' | 'root' {
  const stack = findStack(tree, id);
  const [firstScreen] = getScreens(stack);
  if (findScreen(tree, id) !== firstScreen) return 'above';
  return stack?.name === MODAL ? 'modal' : 'root';
}

export const findTabs = (tree: Tree, id: string) =>
  tree.routes.find(route => route.name === TABS && hasId(route, id));
