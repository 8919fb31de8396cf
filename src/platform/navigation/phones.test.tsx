/*
 * Renders the whole navigation with two tabs and drives it through its public commands and a
 * simulated hardware back button. Some checks look for visible text. Others search the rendered
 * tree as JSON, because sheet gestures and the clock's colour exist only as native props. Commands
 * draw their result later, so the tests wait with `drawn` before they look.
 */
import {act, render, screen} from '@testing-library/react-native';
import {BackHandler, Text} from 'react-native';

import {navigation, NavigationRoot, type ScreenLayout} from '.';

/**
 * Kept in the order of subscription, which `pressBack` relies on.
 */
const listeners: Parameters<typeof BackHandler.addEventListener>[1][] = [];
// `remove` has to take the listener out of the list, or closed screens would go on answering
// presses.
jest.spyOn(BackHandler, 'addEventListener').mockImplementation((_, listener) => {
  listeners.push(listener);
  return {remove: () => void listeners.splice(listeners.indexOf(listener), 1)};
});

/** As Android does it: who listened last is asked first. True when the press was for the client. */
async function pressBack() {
  // `toReversed` makes a copy, so a listener that unsubscribes during the press doesn't disturb
  // the loop. `some` stops at the first listener that returns true.
  const isAnswered = listeners
    .toReversed()
    .some(answer => answer({type: 'hardwareBackPress', timeStamp: Date.now()}));
  await drawn();
  return isAnswered;
}

/**
 * The timer runs inside `act`, so state updates that follow from promises within these 20 ms are
 * rendered too.
 */
const drawn = () => act(() => new Promise<void>(resolve => setTimeout(resolve, 20)));

const Page = ({title}: {title: string}) => <Text>{title}</Text>;
/**
 * The title doubles as the ID, so tests address a screen by the text it shows.
 */
const page = (title: string, options?: ScreenLayout['options']): ScreenLayout => ({
  id: title,
  name: 'page',
  inputs: {title},
  options,
});

beforeEach(async () => {
  // Must precede `setRoot`: creating a screen looks up its component for static options, and
  // throws if the name is unknown.
  navigation.registerComponent('page', () => Page);
  render(<NavigationRoot />);
  void navigation.setRoot({bottomTabs: {tabs: [{children: [page('Lobby')]}, {children: [page('Games')]}]}});
  await drawn();
});

test('the back button goes back step by step, and leaves the client at the end', async () => {
  void navigation.push('Lobby', page('Contest'));
  void navigation.showModal({children: [page('Rules')]});
  await drawn();
  expect(screen.getByText('Rules')).toBeTruthy();

  // The first press closes the modal, the second pops the pushed screen, and the third finds only
  // the first screen of the tab, so no listener takes it.
  expect(await pressBack()).toBe(true);
  expect(screen.queryByText('Rules')).toBeNull();
  expect(await pressBack()).toBe(true);
  expect(screen.queryByText('Contest')).toBeNull();
  expect(await pressBack()).toBe(false);
});

test('what may not be dismissed is no sheet that could be pulled down', async () => {
  void navigation.showModal({children: [page('Rules')]});
  void navigation.showModal({children: [page('Verification', {dismissible: false})]});
  await drawn();
  // Ignoring case lets the pattern match both `modal` and `fullScreenModal`.
  const presentations = JSON.stringify(screen.toJSON()).match(/"stackPresentation":"\w*modal"/gi);
  expect(presentations).toEqual(['"stackPresentation":"modal"', '"stackPresentation":"fullScreenModal"']);
  // The press counts as handled although nothing closes. Otherwise, Android would leave the app.
  expect(await pressBack()).toBe(true);
  expect(screen.getByText('Verification')).toBeTruthy();
});

/** Whether the native side lets a finger pull each modal down, from the lowest one. */
const canPullModals = () =>
  [
    ...JSON.stringify(screen.toJSON()).matchAll(/"stackPresentation":"modal"[^}]*?"gestureEnabled":(\w+)/g),
  ].map(match => match[1] === 'true');

test('a sheet can be pulled down as long as what it shows by now may be left', async () => {
  void navigation.showModal({children: [page('Deposit')]});
  await drawn();
  expect(canPullModals()).toEqual([true]);
  // The modal stays a `modal` and only loses its gesture. A changed presentation would give an
  // empty list instead of `[false]`.
  void navigation.push('Deposit', page('Paying', {dismissible: false}));
  await drawn();
  expect(canPullModals()).toEqual([false]);
  void navigation.pop('Deposit');
  await drawn();
  expect(canPullModals()).toEqual([true]);
  // `gestureEnabled: false` blocks only the pull, so the back button still closes this screen
  // below.
  void navigation.push('Deposit', page('Wheel', {gestureEnabled: false}));
  await drawn();
  expect(canPullModals()).toEqual([false]);
  expect(await pressBack()).toBe(true);
  expect(screen.queryByText('Wheel')).toBeNull();
});

test('a popup that comes while the player is away is drawn when they are back, and stays', async () => {
  const device = globalThis.__sandbox!;
  device.setResult('appState.current', 'background');
  act(() => void navigation.showOverlay(page('Verified')));
  await drawn();
  expect(screen.queryByText('Verified')).toBeNull();
  // Returning draws the popup, and going away again must not remove it.
  for (const state of ['active', 'background']) {
    device.setResult('appState.current', state);
    act(() => device.emitEvent('appState.onChange', state));
    expect(screen.getByText('Verified')).toBeTruthy();
  }
});

test('the clock can be read on what lies beneath it', async () => {
  /** iPhones ask different screens, which agree. */
  const clock = () => [...new Set(JSON.stringify(screen.toJSON()).match(/(?<="statusBarStyle":")\w+/g))];
  const onWhite = {layout: {backgroundColor: '#FFFFFF'}};
  const blackBar = {background: {color: {light: '#050505', dark: '#050505'}}};
  expect(clock()).toEqual(['light']);

  // The black bar lies beneath the clock, so the page's white background doesn't count.
  void navigation.push('Lobby', page('Prices', {...onWhite, topBar: blackBar}));
  await drawn();
  expect(clock()).toEqual(['light']);

  // With the bar hidden, the white page itself reaches the clock.
  void navigation.push('Lobby', page('Rules', {...onWhite, topBar: {...blackBar, visible: false}}));
  await drawn();
  expect(clock()).toEqual(['dark']);

  void navigation.showModal({children: [page('Terms', {...onWhite, topBar: {visible: false}})]});
  await drawn();
  // Above a sheet lies the dark end of the window.
  expect(clock()).toEqual(['light']);

  // Not intercepting touches makes this overlay a banner. Its own status bar style wins over that
  // of the sheet.
  const banner = {overlay: {interceptTouchOutside: false}, statusBar: {style: 'dark'}} as const;
  act(() => void navigation.showOverlay(page('Your session has ended', banner)));
  await drawn();
  expect(clock()).toEqual(['dark']);
});

test("what lies behind the screens is the client's, not the light grey of the engine", () => {
  expect(JSON.stringify(screen.toJSON())).toContain('"nativeContainerBackgroundColor":"transparent"');
});
