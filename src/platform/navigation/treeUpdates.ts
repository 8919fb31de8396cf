/**
 * Each function returns the next navigation state. Unchanged routes keep their identity, so their screens don't
 * re-render. If nothing changes, the functions return the same tree.
 */
import {containsId, findScreen, findStack} from './findRoutes';
import {getModals, getScreens, TABS, type Route, type Tree} from './tree';

function assertFound(route: Route | undefined, id: string): Route {
  if (!route) throw new Error(`No open screen or stack has the ID "${id}".`);
  return route;
}

/** Replaces the stack, modal, or tabs with the same key. */
function replaceRoute(tree: Tree, newRoute: Route): Tree {
  const routes = tree.routes.map(route => {
    if (route.key === newRoute.key) return newRoute;
    if (route.name !== TABS || !route.state) return route;
    const state = replaceRoute(route.state, newRoute);
    return state === route.state ? route : {...route, state};
  });
  const isUnchanged = routes.every((route, index) => route === tree.routes[index]);
  return isUnchanged ? tree : {...tree, routes};
}

/** Replaces all routes and selects the last one. */
const setRoutes = (tree: Tree | undefined, routes: Route[]): Tree => ({
  ...tree,
  routes,
  index: routes.length - 1,
});

const setScreens = (tree: Tree, stack: Route, screens: Route[]) =>
  replaceRoute(tree, {...stack, state: setRoutes(stack.state, screens)});

/** Closes all screens of the stack except the first `count`. */
function keepFirstScreens(tree: Tree, stack: Route, count: number): Tree {
  const screens = getScreens(stack);
  return screens.length > count ? setScreens(tree, stack, screens.slice(0, count)) : tree;
}

export const replaceRoot = (tree: Tree, root: Route) => setRoutes(tree, [root]);

export function pushScreen(tree: Tree, id: string, createScreen: (stack: Route) => Route): Tree {
  const stack = assertFound(findStack(tree, id), id);
  return setScreens(tree, stack, [...getScreens(stack), createScreen(stack)]);
}

export function popScreen(tree: Tree, id: string): Tree {
  const stack = assertFound(findStack(tree, id), id);
  return keepFirstScreens(tree, stack, Math.max(1, getScreens(stack).length - 1));
}

export function popToScreen(tree: Tree, id: string): Tree {
  const stack = assertFound(findStack(tree, id), id);
  const screen = assertFound(findScreen(tree, id), id);
  return keepFirstScreens(tree, stack, getScreens(stack).indexOf(screen) + 1);
}

export function popToFirstScreen(tree: Tree, id: string): Tree {
  const stack = assertFound(findStack(tree, id), id);
  return keepFirstScreens(tree, stack, 1);
}

export const addModal = (tree: Tree, modal: Route) => setRoutes(tree, [...tree.routes, modal]);

export function removeModal(tree: Tree, id: string): Tree {
  const topmostMatch = getModals(tree).findLast(modal => containsId(modal, id));
  const closedModal = assertFound(topmostMatch, id);
  return setRoutes(
    tree,
    tree.routes.filter(route => route !== closedModal),
  );
}

export const removeAllModals = (tree: Tree) =>
  getModals(tree).length ? setRoutes(tree, tree.routes.slice(0, 1)) : tree;

/** Selects the tab with this index. Accepts the ID of the tabs or of any screen in them. */
export function selectTab(tree: Tree, id: string, index: number): Tree {
  const tabs = tree.routes.find(route => route.name === TABS);
  if (!tabs?.state || !containsId(tabs, id)) return tree;
  const tabExists = tabs.state.routes[index] !== undefined;
  const isSelected = tabs.state.index === index;
  if (!tabExists || isSelected) return tree;
  return replaceRoute(tree, {...tabs, state: {...tabs.state, index}});
}
