import {
  asTree,
  countStepsBack,
  findStack,
  isCovered,
  findScreenAbove,
  getVisibleStack,
  TABS,
  withModal,
  withScreenPushed,
  withTabSelected,
  type Tree,
} from './tree';

const screen = {key: 'screen', name: 'screen'};
const modal = {key: 'modal', name: 'modal', state: {routes: [screen, {...screen, key: 'top'}], index: 1}};

describe.each<[string, Tree]>([
  ['nothing is shown', asTree(undefined)],
  ['the engine has not met the stacks of the tabs', {routes: [{key: 'tabs', name: TABS}]}],
  ['the tabs are empty', {routes: [{key: 'tabs', name: TABS, state: {routes: []}}]}],
])('while %s', (_, tree) => {
  test('there is no stack to find, to cover or to leave', () => {
    expect(getVisibleStack(tree)).toBeUndefined();
    expect(findStack(tree, 'screen')).toBeUndefined();
    expect(findScreenAbove(tree, 'screen')).toBeUndefined();
    expect(countStepsBack(tree)).toBe(0);
    expect(withTabSelected(tree, 'tabs', 1)).toBe(tree);
    expect(() => withScreenPushed(tree, 'screen', () => screen)).toThrow('Nothing that is shown');
  });

  test('a modal above it is found all the same', () => {
    const covered = withModal(tree, modal);
    expect(getVisibleStack(covered)).toBe(modal);
    expect(findScreenAbove(covered, 'screen')?.key).toBe('top');
  });
});

test('screens and modals cover what is below them, and a tab in front covers nothing', () => {
  const tabOf = (...names: string[]) => ({
    key: names[0]!,
    name: names[0]!,
    state: {routes: names.map(name => ({key: name, name})), index: names.length - 1},
  });
  const tree: Tree = {
    routes: [{key: 'tabs', name: TABS, state: {routes: [tabOf('lobby', 'game'), tabOf('promos')], index: 1}}],
  };
  const covered = (shown: Tree) => ['lobby', 'game', 'promos', 'top'].filter(id => isCovered(shown, id));
  expect(covered(tree)).toEqual(['lobby']);
  expect(covered(withModal(tree, modal))).toEqual(['lobby', 'game', 'promos']);
});
