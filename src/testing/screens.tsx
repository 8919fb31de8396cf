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

// A whole screen goes on by itself, whenever a reply arrives; React would warn of each.
beforeAll(() => void Reflect.set(globalThis, 'IS_REACT_ACT_ENVIRONMENT', false));

const beneath = NAVIGATION_SCREENS.MAIN;
const Nothing = () => null;

/** Resolves when the screen is there. */
function appearanceOf(name: string) {
  return new Promise<void>(resolve => {
    const stop = navigation.addListener('componentDidAppear', ({componentName}) => {
      if (componentName !== name) return;
      stop();
      resolve();
    });
  });
}

/**
 * Shows a screen as players see it, in the client's own navigation and above an empty page: popups, banners and the
 * screens that it leads to are there as well. It opens the way it is made for, pushed or as a modal.
 * Banners and failures are found by their text: only browsers know an alert by its role.
 *
 *     await renderScreen({name: PROFILE.EDIT_USERNAME});
 *     await fill('YOUR USERNAME', 'Cleo');
 *     await press('SAVE & CLOSE');
 *     expect(await screen.findByText('This username already exists.')).toBeOnTheScreen();
 */
export async function renderScreen(layout: ScreenLayout, way?: Presentation) {
  await i18nService.initI18n({useLocal: true, local: {en: localResourceBundle}});
  registerNavigationScreens();
  navigation.registerComponent(beneath, () => Nothing);
  setNavigationOptions();
  render(<NavigationRoot />);
  await act(async () => {
    // What the test before has said as it ended.
    await navigation.dismissAllOverlays();
    await navigation.setRoot({stack: {children: [{id: beneath, name: beneath}]}});
    const appeared = appearanceOf(layout.name);
    await showScreen(layout, beneath, way);
    await appeared;
  });
}

/** Popups and drawers take no presses while they move. */
function isMoving(element: ReactTestInstance) {
  for (let around = element.parent; around; around = around.parent) {
    if (around.props.pointerEvents === 'box-only') return true;
  }
  return false;
}

/** What is on top comes last: what lies beneath may have a button of the same name. */
async function findStill(role: string, name: string | RegExp, index = -1) {
  const find = () => screen.getAllByRole(role, {name}).at(index)!;
  await waitFor(() => expect(isMoving(find())).toBe(false));
  return find();
}

/** Waits for what a reply brings, and until it stands still. */
export async function press(name: string | RegExp, {role = 'button', index = -1} = {}) {
  const button = await findStill(role, name, index);
  await act(async () => void fireEvent.press(button));
}

/** A double tap. Its second half falls on what the first has put there, else on the same control if that is still there. */
export async function pressTwice(
  name: string | RegExp,
  {role = 'button', second}: {role?: string; second?: string} = {},
) {
  const button = await findStill(role, name);
  fireEvent.press(button);
  await act(() => sleep(100));
  const there = second ? screen.getAllByRole(role, {name: second}).at(-1)! : button;
  await act(async () => void fireEvent.press(there));
}

export async function fill(label: string, text: string) {
  const fields = await screen.findAllByLabelText(label);
  await act(async () => fireEvent.changeText(fields.at(-1)!, text));
}

/** Takes one of the choices that the system offers for a field. */
export async function selectOption(field: string, choice: string) {
  const sheet = jest.spyOn(ActionSheetIOS, 'showActionSheetWithOptions');
  sheet.mockImplementationOnce(({options}, answer) => answer(options.indexOf(choice)));
  await press(field);
}

/** The player has been elsewhere for a while, and the live streams are open again. */
export function leaveAndReturn() {
  for (const state of ['background', 'active']) globalThis.__sandbox!.emitEvent('appState.onChange', state);
  sseEventEmitter.emit('restored', performance.now());
}
