/*
 * Checks when the navigation listener allows progress animations. A small component runs the hook
 * in the lobby tab of a real navigation root, named commands change what is open, and the tests
 * read the resulting flag from the store. The flag is expected to be false while a pushed screen,
 * modal or banner covers the lobby, and true again once none is left.
 */
import {act, render} from '@testing-library/react-native';

import {navigation, NavigationRoot} from '@/platform/navigation';
import {resetAllStateAction, selectCanShowProgressAnimation, store} from '@/store';
import {setCanShowProgressAnimation} from '@/store/ui';
import {wrapper} from '@/testing/providers';
import {sleep} from '@/utils/timing';

import {useNavigationListener} from './useNavigationListener';

/** Runs a navigation command and waits until its change has rendered. */
const runCommand = (command: () => unknown) =>
  act(async () => {
    command();
    // The wait is inside `act`, so state updates that arrive shortly after the command are
    // rendered before the next step.
    await sleep(20);
  });
const canAnimate = () => selectCanShowProgressAnimation(store.getState());

const page = {name: '@lobby/home'} as const;
/**
 * The ids tie the commands together: a step such as `close the modal` works on what `open a modal`
 * created under the same id.
 */
const commands = {
  'open the lobby': () =>
    navigation.setRoot({
      bottomTabs: {tabs: [{children: [{id: 'lobby', name: '@lobby/pickEm'}]}, {children: [page]}]},
    }),
  'push a screen': () => navigation.push('lobby', {...page, id: 'contest'}),
  'close the screen': () => navigation.pop('lobby'),
  'open a modal': () => navigation.showModal({id: 'modal', children: [page]}),
  'close the modal': () => navigation.dismissModal('modal'),
  'show a banner': () =>
    navigation.showOverlay({...page, id: 'banner', options: {overlay: {interceptTouchOutside: false}}}),
  'close the banner': () => navigation.dismissOverlay('banner'),
  'select the other tab': () => navigation.mergeOptions('lobby', {bottomTabs: {currentTabIndex: 1}}),
};
/**
 * Steps run one after another, because the result depends on their order.
 */
async function run(...names: (keyof typeof commands)[]) {
  for (const name of names) await runCommand(commands[name]);
}

const Lobby = () => {
  useNavigationListener();
  return null;
};

// The screens are registered before the root is set, because the root refers to them by name. Each
// test then starts with the lobby open and nothing on top.
beforeEach(async () => {
  store.dispatch(resetAllStateAction());
  navigation.registerComponent('@lobby/home', () => () => null);
  navigation.registerComponent('@lobby/pickEm', () => Lobby);
  render(<NavigationRoot />, {wrapper});
  await runCommand(commands['open the lobby']);
});

// The mixed cases show that closing one layer isn't enough: with a modal and a banner open,
// closing the modal leaves false, and closing the banner gives true. Opening the lobby again
// discards earlier layers. A banner from before that no longer counts, so closing it can't end the
// pause of a newer modal, and that modal's closing alone gives true.
test.each<[(keyof typeof commands)[], boolean]>([
  [['push a screen'], false],
  [['push a screen', 'close the screen'], true],
  [['open a modal'], false],
  [['open a modal', 'show a banner', 'close the modal'], false],
  [['open a modal', 'show a banner', 'close the modal', 'close the banner'], true],
  [['push a screen', 'select the other tab'], true],
  [['open a modal', 'show a banner', 'open the lobby'], true],
  [['show a banner', 'open the lobby', 'open a modal', 'close the banner'], false],
  [['show a banner', 'open the lobby', 'open a modal', 'close the modal'], true],
])('after the steps %j, canShowProgressAnimation is %s', async (steps, expected) => {
  await run(...steps);
  expect(canAnimate()).toBe(expected);
});

// Here the flag is set to false directly in the store. A tab change leaves it alone, and the
// banner's closing sets it to true.
test('a pause by a payment lasts until another screen, modal, or banner has opened and closed', async () => {
  store.dispatch(setCanShowProgressAnimation({canShowProgressAnimation: false}));
  await run('select the other tab');
  expect(canAnimate()).toBe(false);
  await run('show a banner', 'close the banner');
  expect(canAnimate()).toBe(true);
});
