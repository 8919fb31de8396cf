import type {NavigationState} from '@react-navigation/native';

/**
 * React Navigation's state. The first route is the root: a stack, or tabs that contain one stack each. All other routes
 * are open modals, which are also stacks.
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

export const getScreens = (stack: Route | undefined) => stack?.state?.routes ?? [];

export const getModals = (tree: Tree) => tree.routes.filter(route => route.name === MODAL);

/** Returns undefined if the tabs haven't rendered yet. */
export const getSelectedTab = ({state}: Route): Route | undefined => state?.routes[state.index ?? 0];

/** Returns the selected tab if the route contains the tabs. Other routes of the root navigator are stacks. */
const getShownStack = (route: Route | undefined) => (route?.name === TABS ? getSelectedTab(route) : route);

export const getVisibleStack = (tree: Tree) => getShownStack(tree.routes.at(-1));

/** Returns the first screen of the root stack or of the selected tab. This screen can't be closed. */
export const getRootScreen = (tree: Tree) => getScreens(getShownStack(tree.routes[0]))[0];

export const findTopScreen = (tree: Tree) => getScreens(getVisibleStack(tree)).at(-1);

/** Returns how many times the player can go back before the back button leaves the app. Ignores overlays. */
export function countStepsBack(tree: Tree): number {
  const rootStack = getShownStack(tree.routes[0]);
  const stepsInRoot = Math.max(getScreens(rootStack).length - 1, 0);
  return getModals(tree).reduce((steps, modal) => steps + getScreens(modal).length, stepsInRoot);
}
