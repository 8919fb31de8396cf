import {act, fireEvent, render, screen, waitFor} from '@testing-library/react-native';
import {ActionSheetIOS} from 'react-native';
import type {ReactTestInstance} from 'react-test-renderer';

import {registerNavigationScreens} from '@/main/registry/registerScreens';
import type {Presentation} from '@/main/sandboxUrl';
import {showScreen} from '@/main/registry/showScreen';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {i18nService, localResourceBundle} from '@/i18n';
import {setNavigationOptions} from '@/navigation';
import {navigation, NavigationRoot, type ScreenLayout} from '@/platform/navigation';
import {sseEventEmitter} from '@/realtime';
import {sleep} from '@/utils';

import './testingLibrarySetup';

// Screens re-render whenever a response arrives. Disable React's warnings about updates outside of `act`.
beforeAll(() => void Reflect.set(globalThis, 'IS_REACT_ACT_ENVIRONMENT', false));

const rootScreen = NAVIGATION_SCREENS.MAIN;
const EmptyScreen = () => null;

function waitForScreen(name: string) {
  return new Promise<void>(resolve => {
    const unsubscribe = navigation.addListener('componentDidAppear', ({componentName}) => {
      if (componentName !== name) return;
      unsubscribe();
      resolve();
    });
  });
}

/**
 * Opens a screen on top of an empty root screen. Uses the app's real navigation, so popups, banners, and other screens
 * work too. By default, the screen is pushed or opened as a modal, as in the app.
 *
 * Find banners by their text, because only browsers support the `alert` role.
 *
 *     await renderScreen({name: PROFILE.EDIT_USERNAME});
 *     await fill('YOUR USERNAME', 'Cleo');
 *     await press('SAVE & CLOSE');
 *     expect(await screen.findByText('This username already exists.')).toBeOnTheScreen();
 */
export async function renderScreen(layout: ScreenLayout, presentation?: Presentation) {
  await i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}});
  registerNavigationScreens();
  navigation.registerComponent(rootScreen, () => EmptyScreen);
  setNavigationOptions();
  render(<NavigationRoot />);
  await act(async () => {
    // Remove banners and popups from the previous test.
    await navigation.dismissAllOverlays();
    await navigation.setRoot({stack: {children: [{id: rootScreen, name: rootScreen}]}});
    const screenAppeared = waitForScreen(layout.name);
    await showScreen(layout, rootScreen, presentation);
    await screenAppeared;
  });
}

/** Whether the element is in a popup, drawer, or list that ignores taps, for example during an animation. */
function ignoresTaps(element: ReactTestInstance) {
  for (let ancestor = element.parent; ancestor; ancestor = ancestor.parent) {
    if (ancestor.props.pointerEvents === 'box-only') return true;
  }
  return false;
}

/** Waits until a control accepts taps. Defaults to the last match, which is on the top screen. */
async function findPressable(role: string, name: string | RegExp, index = -1) {
  const getControl = () => screen.getAllByRole(role, {name}).at(index)!;
  await waitFor(() => expect(ignoresTaps(getControl())).toBe(false));
  return getControl();
}

/** Presses a control as soon as it accepts taps. */
export async function press(name: string | RegExp, {role = 'button', index = -1} = {}) {
  const control = await findPressable(role, name, index);
  await act(async () => void fireEvent.press(control));
}

/** Double-taps a control. If the first tap replaces it with another control, pass that control's name as `second`. */
export async function doubleTap(
  name: string | RegExp,
  {role = 'button', second}: {role?: string; second?: string} = {},
) {
  const control = await findPressable(role, name);
  fireEvent.press(control);
  await act(() => sleep(100));
  const secondControl = second ? screen.getAllByRole(role, {name: second}).at(-1)! : control;
  await act(async () => void fireEvent.press(secondControl));
}

export async function fill(label: string, text: string) {
  const fields = await screen.findAllByLabelText(label);
  await act(async () => fireEvent.changeText(fields.at(-1)!, text));
}

/** Selects an option from a field's iOS action sheet. */
export async function selectOption(field: string, choice: string) {
  const showActionSheet = jest.spyOn(ActionSheetIOS, 'showActionSheetWithOptions');
  showActionSheet.mockImplementationOnce(({options}, selectIndex) => selectIndex(options.indexOf(choice)));
  await press(field);
}

/** Sends the app to the background and back, and reconnects the event streams. */
export function leaveAppAndReturn() {
  for (const state of ['background', 'active']) globalThis.__sandbox!.emitEvent('appState.onChange', state);
  sseEventEmitter.emit('restored', performance.now());
}
