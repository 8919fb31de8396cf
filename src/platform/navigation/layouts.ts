import {createInstance, createScreen, getOptions} from './instances';
import {MODAL, SCREEN, getScreens, STACK, TABS, type Route} from './tree';
import type {RootLayout, ScreenLayout, StackLayout, TabsLayout} from './types';

export function createScreenRoute(screen: ScreenLayout, stackKey: string): Route {
  const {key, componentId} = createScreen(screen, stackKey);
  return {key, name: SCREEN, params: {id: componentId}};
}

function stackRoute(name: string, {id, children, options}: StackLayout, parent?: string): Route {
  const key = createInstance(id ?? name, options, parent);
  const routes = children.map(screen => createScreenRoute(screen, key));
  return {key, name, params: {id: id ?? key}, state: {routes, index: routes.length - 1}};
}

function tabsRoute({id, tabs, options}: TabsLayout): Route {
  const key = createInstance(id ?? TABS, options);
  const routes = tabs.map((stack, index) => stackRoute(`tab${index}`, stack, key));
  return {
    key,
    name: TABS,
    params: {id: id ?? key, tabs: routes.map(tab => tab.name)},
    state: {routes, index: 0},
  };
}

/** A sheet can be pulled down, a full screen can't: what may not be dismissed is shown as one. */
export function createModalRoute(stack: StackLayout): Route {
  const modal = stackRoute(MODAL, stack);
  const isSheet = getOptions(getScreens(modal).at(-1)?.key).dismissible !== false;
  return {...modal, params: {...modal.params, isSheet}};
}

export const createRootRoute = (root: RootLayout) =>
  'stack' in root ? stackRoute(STACK, root.stack) : tabsRoute(root.bottomTabs);
