/*
 * Checks the functions that read and update the navigation state on hand-built trees, without
 * rendering. The cases cover states that have no stack to show, and which screens count as covered
 * once tabs and modals are combined.
 */
import {findStack, isCovered, findScreenAbove} from './findRoutes';
import {asTree, countStepsBack, getVisibleStack, TABS, type Tree} from './tree';
import {addModal, pushScreen, selectTab} from './treeUpdates';

const screen = {key: 'screen', name: 'screen'};
/**
 * The second screen gets its own key so that the tests can tell which one is on top.
 */
const modal = {key: 'modal', name: 'modal', state: {routes: [screen, {...screen, key: 'top'}], index: 1}};

describe.each<[string, Tree]>([
  ['no root', asTree(undefined)],
  ['tabs that have not rendered', {routes: [{key: 'tabs', name: TABS}]}],
  ['empty tabs', {routes: [{key: 'tabs', name: TABS, state: {routes: []}}]}],
])('if the navigation state has %s', (_, tree) => {
  test('no screen is visible, and pushing a screen throws an error', () => {
    expect(getVisibleStack(tree)).toBeUndefined();
    expect(findStack(tree, 'screen')).toBeUndefined();
    expect(findScreenAbove(tree, 'screen')).toBeUndefined();
    expect(countStepsBack(tree)).toBe(0);
    // `toBe` compares identity: a selection that changes nothing must return the same tree.
    expect(selectTab(tree, 'tabs', 1)).toBe(tree);
    expect(() => pushScreen(tree, 'screen', () => screen)).toThrow('No open screen or stack');
  });

  test('a new modal still becomes visible', () => {
    const treeWithModal = addModal(tree, modal);
    expect(getVisibleStack(treeWithModal)).toBe(modal);
    expect(findScreenAbove(treeWithModal, 'screen')?.key).toBe('top');
  });
});

test('isCovered is true for screens behind a modal or a pushed screen, but not for screens in hidden tabs', () => {
  // The first name also serves as the key of the tab.
  const createTab = (...names: string[]) => ({
    key: names[0]!,
    name: names[0]!,
    state: {routes: names.map(name => ({key: name, name})), index: names.length - 1},
  });
  const tree: Tree = {
    routes: [
      {
        key: 'tabs',
        name: TABS,
        state: {routes: [createTab('lobby', 'game'), createTab('promos')], index: 1},
      },
    ],
  };
  const getCoveredScreens = (state: Tree) =>
    ['lobby', 'game', 'promos', 'top'].filter(id => isCovered(state, id));
  // `game` is on top of its hidden tab, so only `lobby` beneath it is covered.
  expect(getCoveredScreens(tree)).toEqual(['lobby']);
  // The modal covers the screens of both tabs, but not its own top screen.
  expect(getCoveredScreens(addModal(tree, modal))).toEqual(['lobby', 'game', 'promos']);
});
