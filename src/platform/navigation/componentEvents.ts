import {emit} from './events';
import {onOptionsChange, getOptions, removeInstance, getScreenInstance} from './instances';
import {getModals, getScreens, getVisibleStack, type Route, type Tree} from './tree';
import type {ComponentEvent, TopBarComponent} from './types';

let committed: Tree = {routes: []};
let visible: ComponentEvent[] = [];

const withDescendants = (route: Route): Route[] => [route, ...getScreens(route).flatMap(withDescendants)];

const keysIn = (tree: Tree) => new Set(tree.routes.flatMap(withDescendants).map(route => route.key));

/** The shown screen and the components in its top bar. */
function visibleComponents(): ComponentEvent[] {
  const top = getScreens(getVisibleStack(committed)).at(-1);
  if (!top) return [];
  const {componentId, instanceId, name} = getScreenInstance(top.key);
  const {visible: hasTopBar = true, title, leftButtons = [], rightButtons = []} = getOptions(top.key).topBar;

  const inTopBar = (kind: ComponentEvent['kind'], place: string, component: TopBarComponent) => ({
    componentId: component.id ?? component.name,
    instanceId: `${instanceId}/${place}/${component.name}`,
    componentName: component.name,
    kind,
  });
  const topBar = [
    ...(title ? [inTopBar('topBarTitle', 'title', title.component)] : []),
    ...[...leftButtons, ...rightButtons].map(({id, component}) => inTopBar('topBarButton', id, component)),
  ];
  return [{componentId, instanceId, componentName: name, kind: 'screen'}, ...(hasTopBar ? topBar : [])];
}

export const isInView = (id: string) => visible.some(({instanceId}) => instanceId === id);

function reportVisible() {
  const before = visible;
  visible = visibleComponents();
  const isIn = (list: ComponentEvent[], {instanceId}: ComponentEvent) =>
    list.some(component => component.instanceId === instanceId);
  before.filter(component => !isIn(visible, component)).forEach(gone => emit('componentDidDisappear', gone));
  visible.filter(component => !isIn(before, component)).forEach(shown => emit('componentDidAppear', shown));
}

onOptionsChange(reportVisible);

/** Tells what is different in the tree that was just drawn. */
export function emitTreeChanges(tree: Tree, {byCommand}: {byCommand: boolean}) {
  const before = committed;
  committed = tree;

  const keys = keysIn(tree);
  const dismissed = getModals(before)
    .filter(modal => !keys.has(modal.key))
    .reverse();
  reportVisible();
  dismissed.forEach((modal, index) => {
    // The engine itself closes a modal that is pulled down.
    if (!byCommand) emit('commandIssued', {name: 'dismissModal'});
    emit('modalDismissed', {
      stackId: modal.params?.id ?? modal.key,
      modalsRemaining: getModals(tree).length + dismissed.length - 1 - index,
    });
  });
  [...keysIn(before)].filter(key => !keys.has(key)).forEach(removeInstance);
}
