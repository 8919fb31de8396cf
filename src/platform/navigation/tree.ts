import type {NavigationState} from '@react-navigation/native';

/**
 * React Navigation's state. The first route is the root: a stack, or tabs that contain one stack each. All other routes
 * are open modals, which are stacks, too.
 */
export type Tree = {readonly key?: string; readonly index?: number; readonly routes: Route[]};
export type Route = {
  readonly key: string;
  readonly name: string;
  readonly params?: {readonly id?: string; readonly tabs?: string[]; readonly isSheet?: boolean};
  readonly state?: Tree;
};

const emptyTree: Tree = {routes: []};

/** React Navigation's types allow routes without a key, but the app's routes always have one. */
export const asTree = (state: NavigationState | undefined) => (state as Tree | undefined) ?? emptyTree;

export const SCREEN = 'screen';
export const MODAL = 'modal';
export const TABS = 'tabs';
export const STACK = 'stack';

export const hasId = (route: Route, id: string) => route.key === id || route.params?.id === id;

/** Returns whether the ID belongs to this route or to any route in it. */
export const containsId = (route: Route, id: string): boolean =>
  hasId(route, id) || Boolean(route.state?.routes.some(child => containsId(child, id)));

export const getScreens = (stack: Route | undefined) => stack?.state?.routes ?? [];

export const getModals = (tree: Tree) => tree.routes.filter(route => route.name === MODAL);

/** Returns undefined if the tabs have no state yet, because they haven't rendered. */
const getSelectedTab = ({state}: Route): Route | undefined => state?.routes[state.index ?? 0];

/** Returns the selected tab if the route contains the tabs. Other routes of the root navigator are stacks. */
const getShownStack = (route: Route | undefined) => (route?.name === TABS ? getSelectedTab(route) : route);

export const getVisibleStack = (tree: Tree) => getShownStack(tree.routes.at(-1));

/** Returns the first screen of the root stack or of the selected tab. This screen can't be closed. */
export const getRootScreen = (tree: Tree) => getScreens(getShownStack(tree.routes[0]))[0];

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

export const findTopScreen = (tree: Tree) => getScreens(getVisibleStack(tree)).at(-1);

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

/** Returns how often the player can go back before the back button leaves the app. Ignores overlays. */
export function countStepsBack(tree: Tree): number {
  const rootStack = getShownStack(tree.routes[0]);
  const stepsInRoot = Math.max(getScreens(rootStack).length - 1, 0);
  return getModals(tree).reduce((steps, modal) => steps + getScreens(modal).length, stepsInRoot);
}
