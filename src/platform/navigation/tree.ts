import type {NavigationState} from '@react-navigation/native';

/**
 * What is shown, as the navigation engine keeps it: the root, a stack or tabs of stacks, and the modals above it, each
 * a stack. Every change is a function from one tree to the next and leaves untouched branches the same objects, so that
 * their screens are not drawn again.
 */
export type Tree = {readonly key?: string; readonly index?: number; readonly routes: Route[]};
export type Route = {
  readonly key: string;
  readonly name: string;
  readonly params?: {readonly id?: string; readonly tabs?: string[]; readonly isSheet?: boolean};
  readonly state?: Tree;
};

const nothing: Tree = {routes: []};

/** The engine's own types leave out what every route here has: a key, also before it was ever drawn. */
export const asTree = (state: NavigationState | undefined) => (state as Tree | undefined) ?? nothing;

export const SCREEN = 'screen';
export const MODAL = 'modal';
export const TABS = 'tabs';
export const STACK = 'stack';

const isNamed = (route: Route | undefined, id: string) => route?.key === id || route?.params?.id === id;

export const getScreens = (stack: Route | undefined) => stack?.state?.routes ?? [];

export const getModals = (tree: Tree) => tree.routes.filter(route => route.name === MODAL);

/** None before the tabs are drawn: the engine may not know their stacks yet. */
const shownTabOf = ({state}: Route): Route | undefined => state?.routes[state.index ?? 0];

const shownStackOf = (route: Route | undefined) => (route?.name === TABS ? shownTabOf(route) : route);

/** The stack that the player sees, if there is one yet. */
export const getVisibleStack = (tree: Tree) => shownStackOf(tree.routes.at(-1));

/** What remains when everything above is closed: the lowest screen of the root, or of its tab in front. */
export const getRootScreen = (tree: Tree) => getScreens(shownStackOf(tree.routes[0]))[0];

/** The topmost stack that has this id or holds a screen with it; a tab that is shown counts as above the others. */
export function findStack(tree: Tree, id: string): Route | undefined {
  const fromTheTop = [...tree.routes]
    .reverse()
    .flatMap(route => (route.name === TABS ? [shownTabOf(route), ...getScreens(route)] : [route]));
  return fromTheTop.find(
    stack => isNamed(stack, id) || getScreens(stack).some(screen => isNamed(screen, id)),
  );
}

/** The topmost screen with this id, or the top one of the stack with this id. */
export function findScreen(tree: Tree, id: string): Route | undefined {
  const stack = findStack(tree, id);
  if (!stack) return undefined;
  const fromTheTop = [...getScreens(stack)].reverse();
  return fromTheTop.find(screen => isNamed(screen, id)) ?? fromTheTop[0];
}

/** The top screen of the stack that holds this one, unless it is this one. */
export function findScreenAbove(tree: Tree, id: string): Route | undefined {
  const stack = findStack(tree, id);
  const top = stack && getScreens(stack).at(-1);
  return top === findScreen(tree, id) ? undefined : top;
}

export const findTopScreen = (tree: Tree) => getScreens(getVisibleStack(tree)).at(-1);

export function isTopScreen(tree: Tree, id: string) {
  const top = findTopScreen(tree);
  return top !== undefined && top === findScreen(tree, id);
}

/** Whether a screen or modal lies above this one. What stands in a hidden tab isn't covered by the tab in front. */
export function isCovered(tree: Tree, id: string) {
  const isBeneathModal = findStack({routes: tree.routes.slice(-1)}, id) !== findStack(tree, id);
  return isBeneathModal || findScreenAbove(tree, id) !== undefined;
}

/** How a screen can be left: one above another is popped, a modal is dismissed, and a root stays. */
export function getPresentation(tree: Tree, id: string): 'above' | 'modal' | 'root' {
  const stack = findStack(tree, id);
  const [lowest] = getScreens(stack);
  if (findScreen(tree, id) !== lowest) return 'above';
  return stack?.name === MODAL ? 'modal' : 'root';
}

export const findTabs = (tree: Tree, id: string) =>
  tree.routes.find(route => route.name === TABS && isNamed(route, id));

function existing<T>(found: T | undefined, id: string): T {
  if (!found) throw new Error(`Nothing that is shown has the id "${id}".`);
  return found;
}

function replaceRoute(tree: Tree, next: Route): Tree {
  const routes = tree.routes.map(route => {
    if (route.key === next.key) return next;
    if (route.name !== TABS || !route.state) return route;
    const state = replaceRoute(route.state, next);
    return state === route.state ? route : {...route, state};
  });
  return routes.every((route, index) => route === tree.routes[index]) ? tree : {...tree, routes};
}

const withRoutes = (tree: Tree | undefined, routes: Route[]): Tree => ({
  ...tree,
  routes,
  index: routes.length - 1,
});

const withScreens = (tree: Tree, stack: Route, screens: Route[]) =>
  replaceRoute(tree, {...stack, state: withRoutes(stack.state, screens)});

export const withRoot = (tree: Tree, root: Route) => withRoutes(tree, [root]);

export function withScreenPushed(tree: Tree, id: string, makeScreen: (stack: Route) => Route): Tree {
  const stack = existing(findStack(tree, id), id);
  return withScreens(tree, stack, [...getScreens(stack), makeScreen(stack)]);
}

export function withScreenPopped(tree: Tree, id: string): Tree {
  const stack = existing(findStack(tree, id), id);
  return getScreens(stack).length > 1 ? withScreens(tree, stack, getScreens(stack).slice(0, -1)) : tree;
}

/** Takes away whatever was pushed above this screen. */
export function withScreenOnTop(tree: Tree, id: string): Tree {
  const stack = existing(findStack(tree, id), id);
  const screens = getScreens(stack);
  const count = screens.indexOf(existing(findScreen(tree, id), id)) + 1;
  return count < screens.length ? withScreens(tree, stack, screens.slice(0, count)) : tree;
}

export function withStackAtRoot(tree: Tree, id: string): Tree {
  const stack = existing(findStack(tree, id), id);
  return getScreens(stack).length > 1 ? withScreens(tree, stack, getScreens(stack).slice(0, 1)) : tree;
}

export const withModal = (tree: Tree, modal: Route) => withRoutes(tree, [...tree.routes, modal]);

export function withoutModal(tree: Tree, id: string): Tree {
  const modal = existing(findStack({routes: getModals(tree)}, id), id);
  return withRoutes(
    tree,
    tree.routes.filter(route => route !== modal),
  );
}

export const withoutModals = (tree: Tree) =>
  getModals(tree).length ? withRoutes(tree, tree.routes.slice(0, 1)) : tree;

/** The id names the tabs themselves or any screen inside them. */
export function withTabSelected(tree: Tree, id: string, index: number): Tree {
  const tabs = tree.routes.find(route => route.name === TABS);
  if (!tabs?.state || !tabs.state.routes[index] || tabs.state.index === index) return tree;
  if (!isNamed(tabs, id) && !findStack({routes: [tabs]}, id)) return tree;
  return replaceRoute(tree, {...tabs, state: {...tabs.state, index}});
}

/** How many times one can go back before the client is left. */
export function countStepsBack(tree: Tree): number {
  const inRoot = getScreens(shownStackOf(tree.routes[0])).length - 1;
  return getModals(tree).reduce((steps, modal) => steps + getScreens(modal).length, Math.max(inRoot, 0));
}
