/*
 * Compares each newly rendered tree with the previous one and emits events for what appeared,
 * disappeared or was dismissed. The last tree and the list of visible components are kept in
 * module state. Option changes run the same visibility comparison, because they can show or hide
 * top bar components without any navigation.
 */
import {emit} from './events';
import {onOptionsChange, getOptions, removeInstance, getScreenInstance} from './instances';
import {findTopScreen, getModals, getScreens, type Route, type Tree} from './tree';
import type {ComponentEvent, TopBarComponent} from './types';

let renderedTree: Tree = {routes: []};
let visibleComponents: ComponentEvent[] = [];

const getRouteWithDescendants = (route: Route): Route[] => [
  route,
  ...getScreens(route).flatMap(getRouteWithDescendants),
];

const getRouteKeys = (tree: Tree) =>
  new Set(tree.routes.flatMap(getRouteWithDescendants).map(route => route.key));

/** Returns the top screen and the components in its top bar. */
function getVisibleComponents(): ComponentEvent[] {
  const topScreen = findTopScreen(renderedTree);
  if (!topScreen) return [];

  const {componentId, instanceId, name} = getScreenInstance(topScreen.key);
  const screen: ComponentEvent = {componentId, instanceId, componentName: name, kind: 'screen'};
  const {visible = true, title, leftButtons = [], rightButtons = []} = getOptions(topScreen.key).topBar;
  if (!visible) return [screen];

  // The instance ID combines screen, slot and component, for example `s1/help/HelpIcon` for the
  // button `help` on the instance `s1`. The same component on two screens therefore counts as two
  // instances.
  const toEvent = (kind: ComponentEvent['kind'], slot: string, component: TopBarComponent) => ({
    componentId: component.id ?? component.name,
    instanceId: `${instanceId}/${slot}/${component.name}`,
    componentName: component.name,
    kind,
  });
  const titles = title ? [toEvent('topBarTitle', 'title', title.component)] : [];
  const buttons = [...leftButtons, ...rightButtons].map(({id, component}) =>
    toEvent('topBarButton', id, component),
  );
  return [screen, ...titles, ...buttons];
}

export const isInView = (id: string) => visibleComponents.some(({instanceId}) => instanceId === id);

/**
 * The new list is stored before any event goes out, so a listener that calls `isInView` gets the
 * new state. Entries are compared by instance ID because the objects are rebuilt on each update.
 */
function updateVisibleComponents() {
  const previousComponents = visibleComponents;
  visibleComponents = getVisibleComponents();
  const includes = (components: ComponentEvent[], {instanceId}: ComponentEvent) =>
    components.some(component => component.instanceId === instanceId);
  previousComponents
    .filter(component => !includes(visibleComponents, component))
    .forEach(component => emit('componentDidDisappear', component));
  visibleComponents
    .filter(component => !includes(previousComponents, component))
    .forEach(component => emit('componentDidAppear', component));
}

onOptionsChange(updateVisibleComponents);

/**
 * Emits events for screens that have appeared or closed since the last render, and removes the data of closed screens.
 */
export function emitTreeChanges(tree: Tree) {
  // `renderedTree` must be replaced before `updateVisibleComponents` runs, which reads it.
  const previousTree = renderedTree;
  renderedTree = tree;

  const keys = getRouteKeys(tree);
  const dismissedModals = getModals(previousTree)
    .filter(modal => !keys.has(modal.key))
    .reverse();
  updateVisibleComponents();
  // Modals are reported in reverse tree order, counting down. If two of three modals close, the
  // events report 1 + 2 - 1 - 0 = 2 remaining, then 1.
  dismissedModals.forEach((modal, index) => {
    emit('modalDismissed', {
      stackId: modal.params?.id ?? modal.key,
      modalsRemaining: getModals(tree).length + dismissedModals.length - 1 - index,
    });
  });
  // Instances are removed last, so listeners of the events above can still look up the closed
  // screens.
  [...getRouteKeys(previousTree)].filter(key => !keys.has(key)).forEach(removeInstance);
}
