/** Converts the layouts passed to our navigation commands into React Navigation routes. */
import {createInstance, createScreenInstance, getOptions} from './instances';
import {MODAL, SCREEN, getScreens, STACK, TABS, type Route} from './tree';
import type {RootLayout, ScreenLayout, StackLayout, TabsLayout} from './types';

/**
 * `stackKey` becomes the parent of the screen's instance, so options that the screen leaves out
 * come from its stack, then the tabs, then the defaults.
 */
export function createScreenRoute(screen: ScreenLayout, stackKey: string): Route {
  const {key, componentId} = createScreenInstance(screen, stackKey);
  return {key, name: SCREEN, params: {id: componentId}};
}

function createStackRoute(name: string, {id, children, options}: StackLayout, parentKey?: string): Route {
  // The stack's instance comes first because its screens need this key as their parent.
  const key = createInstance(id ?? name, options, parentKey);
  const routes = children.map(screen => createScreenRoute(screen, key));
  // The last child is on top: three children give index 2.
  return {key, name, params: {id: id ?? key}, state: {routes, index: routes.length - 1}};
}

function createTabsRoute({id, tabs, options}: TabsLayout): Route {
  const key = createInstance(id ?? TABS, options);
  // Tabs are named by position, `tab0`, `tab1`, and so on, and `params.tabs` lists the same names.
  const routes = tabs.map((stack, index) => createStackRoute(`tab${index}`, stack, key));
  return {
    key,
    name: TABS,
    params: {id: id ?? key, tabs: routes.map(tab => tab.name)},
    state: {routes, index: 0},
  };
}

/** Creates a modal. It's a sheet only if its top screen is dismissible, because players can pull sheets down. */
export function createModalRoute(stack: StackLayout): Route {
  // The route is built first because `getOptions` finds only instances that are already stored.
  // Without a top screen, the default options decide.
  const modal = createStackRoute(MODAL, stack);
  const topScreen = getScreens(modal).at(-1);
  const isSheet = getOptions(topScreen?.key).dismissible !== false;
  return {...modal, params: {...modal.params, isSheet}};
}

export const createRootRoute = (root: RootLayout) =>
  'stack' in root ? createStackRoute(STACK, root.stack) : createTabsRoute(root.bottomTabs);
