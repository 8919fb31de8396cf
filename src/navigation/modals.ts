import {Keyboard} from 'react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import type {NavigationOptions, ScreenLayout} from '@/platform/navigation/types';
import {getModalId} from '@/utils/modals';

/**
 * Renames keys of an object type. The new name `never` removes a key. In a union, each member is converted separately,
 * so that every screen name keeps its own type of inputs.
 */
export type RenameKeys<Type, Names extends Record<string, string>> = Type extends unknown
  ? {[Key in keyof Type as Key extends keyof Names ? Names[Key] : Key]: Type[Key]}
  : never;

/** The name of a screen with the inputs and options that it accepts. */
export type ModalScreen = RenameKeys<ScreenLayout, {name: 'screen'; id: never}>;

type AnyScreen = {id?: string; name: string; inputs?: object; options?: NavigationOptions};
/** `navigation`, without the type check that a screen accepts its inputs. */
const untypedNavigation: {
  showModal(stack: {id?: string; children: AnyScreen[]}): Promise<void>;
  showOverlay(overlay: AnyScreen): Promise<string>;
} = navigation;

/** Opens a modal without checking the type of its inputs. Use `openModalV2` wherever the screen name is known. */
export function openAnyModal(screen: string, inputs?: object, options?: NavigationOptions) {
  // Otherwise the keyboard stays open above the modal, and iOS reopens it after the modal closes.
  Keyboard.dismiss();
  void untypedNavigation.showModal({
    id: getModalId(screen),
    children: [
      {id: screen, name: screen, inputs: {...inputs}, options: {topBar: {visible: false}, ...options}},
    ],
  });
}

/** Opens a screen as a modal. The top bar is hidden unless `options` contain a `topBar`. */
export const openModalV2 = ({screen, inputs, options}: ModalScreen) => openAnyModal(screen, inputs, options);

/** Opens a screen as a transparent overlay, so that the current screen stays visible behind it. */
export function openDrawer({screen, inputs}: Omit<ModalScreen, 'options'>) {
  // The keyboard would cover the drawer.
  Keyboard.dismiss();
  void untypedNavigation.showOverlay({
    name: screen,
    inputs: {...inputs},
    options: {layout: {componentBackgroundColor: 'transparent'}, overlay: {interceptTouchOutside: true}},
  });
}

export type WebViewInputs = {
  source: string;
  /** Opens links on the page in the browser instead of the web view. */
  isUrlExternal?: boolean;
  playInlineVideo?: boolean;
  openAsOverlay?: boolean;
  /** Has no effect, because the web view always has a close icon. */
  showCloseIcon?: true;
};

export function openWebView(inputs: WebViewInputs) {
  const screen = NAVIGATION_SCREENS.GENERAL.WEBVIEW;
  if (inputs.openAsOverlay) void navigation.showOverlay({name: screen, inputs});
  else openModalV2({screen, inputs});
}
