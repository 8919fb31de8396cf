/*
 * Renders the real `NavigationRoot` and drives it through `navigation` commands, then checks the
 * visible text and the native props in the rendered JSON. Each test starts from two tabs, with
 * Lobby in front. Commands aren't awaited, so `waitForRender` must run before the result is
 * checked. Back presses go through a fake `BackHandler` that keeps its listeners in the order they
 * were added.
 */
import {act, render, screen} from '@testing-library/react-native';
import {BackHandler, Text} from 'react-native';

import {navigation, NavigationRoot, type ScreenLayout} from '.';

const listeners: Parameters<typeof BackHandler.addEventListener>[1][] = [];
jest.spyOn(BackHandler, 'addEventListener').mockImplementation((_, listener) => {
  listeners.push(listener);
  return {remove: () => void listeners.splice(listeners.indexOf(listener), 1)};
});

/** Calls the newest listener first, as Android does. Returns false if Android would leave the app. */
async function pressBackButton() {
  // `toReversed` copies the list, so a listener can remove itself during the loop. `some` stops at
  // the first listener that returns true.
  const isHandled = listeners
    .toReversed()
    .some(listener => listener({type: 'hardwareBackPress', timeStamp: Date.now()}));
  await waitForRender();
  return isHandled;
}

/**
 * Waits 20 ms of real time inside `act`, so that state updates from effects and promises are
 * applied too.
 */
const waitForRender = () => act(() => new Promise<void>(resolve => setTimeout(resolve, 20)));

const TestScreen = ({title}: {title: string}) => <Text>{title}</Text>;
/**
 * The title is also the ID, so the same word targets a screen in `push` or `pop` and finds its
 * text.
 */
const createScreen = (title: string, options?: ScreenLayout['options']): ScreenLayout => ({
  id: title,
  name: 'page',
  inputs: {title},
  options,
});

beforeEach(async () => {
  navigation.registerComponent('page', () => TestScreen);
  render(<NavigationRoot />);
  void navigation.setRoot({
    bottomTabs: {tabs: [{children: [createScreen('Lobby')]}, {children: [createScreen('Games')]}]},
  });
  await waitForRender();
});

test('the back button closes modals and screens one by one, then leaves the app', async () => {
  void navigation.push('Lobby', createScreen('Contest'));
  void navigation.showModal({children: [createScreen('Rules')]});
  await waitForRender();
  expect(screen.getByText('Rules')).toBeTruthy();

  // Rules closes first because its modal is above the stack, then Contest. Lobby is the first
  // screen, so the third press isn't handled.
  expect(await pressBackButton()).toBe(true);
  expect(screen.queryByText('Rules')).toBeNull();
  expect(await pressBackButton()).toBe(true);
  expect(screen.queryByText('Contest')).toBeNull();
  expect(await pressBackButton()).toBe(false);
});

test('a non-dismissible modal opens in full screen instead of as a sheet, and ignores the back button', async () => {
  void navigation.showModal({children: [createScreen('Rules')]});
  void navigation.showModal({children: [createScreen('Verification', {dismissible: false})]});
  await waitForRender();
  // `\w*modal` with the `i` flag matches both `modal` and `fullScreenModal`, but skips ordinary
  // stack screens.
  const presentations = JSON.stringify(screen.toJSON()).match(/"stackPresentation":"\w*modal"/gi);
  expect(presentations).toEqual(['"stackPresentation":"modal"', '"stackPresentation":"fullScreenModal"']);
  // The press counts as handled although nothing closes. Otherwise, Android would leave the app.
  expect(await pressBackButton()).toBe(true);
  expect(screen.getByText('Verification')).toBeTruthy();
});

/** Returns whether the player can pull down each sheet, from back to front. */
const getSheetGestures = () =>
  [
    ...JSON.stringify(screen.toJSON()).matchAll(/"stackPresentation":"modal"[^}]*?"gestureEnabled":(\w+)/g),
  ].map(match => match[1] === 'true');

test('the player can pull down a sheet only if its top screen is dismissible and allows gestures', async () => {
  void navigation.showModal({children: [createScreen('Deposit')]});
  await waitForRender();
  expect(getSheetGestures()).toEqual([true]);
  void navigation.push('Deposit', createScreen('Paying', {dismissible: false}));
  await waitForRender();
  expect(getSheetGestures()).toEqual([false]);
  // Deposit is the top screen again, so the sheet's options are derived from it and the gesture
  // returns.
  void navigation.pop('Deposit');
  await waitForRender();
  expect(getSheetGestures()).toEqual([true]);
  void navigation.push('Deposit', createScreen('Wheel', {gestureEnabled: false}));
  await waitForRender();
  expect(getSheetGestures()).toEqual([false]);
  // `gestureEnabled: false` blocks only the swipe. The back button still closes Wheel, unlike a
  // screen with `dismissible: false`.
  expect(await pressBackButton()).toBe(true);
  expect(screen.queryByText('Wheel')).toBeNull();
});

test('a popup that was opened in the background appears when the app returns to the foreground, and stays open', async () => {
  const device = globalThis.__sandbox!;
  // Set this before opening the popup, because the overlay reads the current state when it mounts.
  device.setResult('appState.current', 'background');
  act(() => void navigation.showOverlay(createScreen('Verified')));
  await waitForRender();
  expect(screen.queryByText('Verified')).toBeNull();
  // `active` makes the popup appear. The following `background` checks that it isn't hidden again.
  for (const state of ['active', 'background']) {
    device.setResult('appState.current', state);
    act(() => device.emitEvent('appState.onChange', state));
    expect(screen.getByText('Verified')).toBeTruthy();
  }
});

test('the status bar text contrasts with the background behind it, such as a top bar, a screen, or a banner', async () => {
  /** Several screens set the status bar style on iOS. The result has one element if they agree. */
  const getStatusBarStyles = () => [
    ...new Set(JSON.stringify(screen.toJSON()).match(/(?<="statusBarStyle":")\w+/g)),
  ];
  const whiteBackground = {layout: {backgroundColor: '#FFFFFF'}};
  const blackTopBar = {background: {color: {light: '#050505', dark: '#050505'}}};
  expect(getStatusBarStyles()).toEqual(['light']);

  void navigation.push('Lobby', createScreen('Prices', {...whiteBackground, topBar: blackTopBar}));
  await waitForRender();
  expect(getStatusBarStyles()).toEqual(['light']);

  // Without a top bar, the white screen itself is behind the status bar, so the text turns dark.
  void navigation.push(
    'Lobby',
    createScreen('Rules', {...whiteBackground, topBar: {...blackTopBar, visible: false}}),
  );
  await waitForRender();
  expect(getStatusBarStyles()).toEqual(['dark']);

  void navigation.showModal({
    children: [createScreen('Terms', {...whiteBackground, topBar: {visible: false}})],
  });
  await waitForRender();
  // The area above a sheet is black on iOS.
  expect(getStatusBarStyles()).toEqual(['light']);

  // The banner lets touches through, yet its own status bar style replaces the light one of the
  // sheet below.
  const banner = {overlay: {interceptTouchOutside: false}, statusBar: {style: 'dark'}} as const;
  act(() => void navigation.showOverlay(createScreen('Your session has ended', banner)));
  await waitForRender();
  expect(getStatusBarStyles()).toEqual(['dark']);
});

test("the area behind the screens is transparent instead of React Navigation's light gray", () => {
  // No default background color is set here, so the navigation theme falls back to `transparent`.
  expect(JSON.stringify(screen.toJSON())).toContain('"nativeContainerBackgroundColor":"transparent"');
});
