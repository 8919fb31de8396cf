import {Keyboard} from 'react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import type {NavigationOptions, ScreenLayout} from '@/platform/navigation/types';
import {getModalId} from '@/utils/modals';

/** Renames keys of an object type. For example, `{name: 'screen'; id: never}` renames `name` and removes `id`. */
export type RenameKeys<Type, Names extends Record<string, string>> = Type extends unknown
  ? {[Key in keyof Type as Key extends keyof Names ? Names[Key] : Key]: Type[Key]}
  : never;

/** A screen's name, inputs, and options. */
export type ModalScreen = RenameKeys<ScreenLayout, {name: 'screen'; id: never}>;

type AnyScreen = {id?: string; name: string; inputs?: object; options?: NavigationOptions};
/** `navigation` without type checks for screen names and inputs. */
const untypedNavigation: {
  showModal(stack: {id?: string; children: AnyScreen[]}): Promise<void>;
  showOverlay(overlay: AnyScreen): Promise<string>;
} = navigation;

/** Opens a modal without checking the types of its inputs. Prefer `openModalV2`, which checks them. */
export function openAnyModal(screen: string, inputs?: object, options?: NavigationOptions) {
  // The keyboard would cover the modal, and iOS would reopen it after the modal closes.
  Keyboard.dismiss();
  void untypedNavigation.showModal({
    id: getModalId(screen),
    children: [
      {id: screen, name: screen, inputs: {...inputs}, options: {topBar: {visible: false}, ...options}},
    ],
  });
}

/** Opens a screen as a modal. The top bar is hidden unless `options` sets `topBar`. */
export const openModalV2 = ({screen, inputs, options}: ModalScreen) => openAnyModal(screen, inputs, options);

/** Opens a screen in a transparent overlay above the current screen. */
export function openDrawer({screen, inputs}: Omit<ModalScreen, 'options'>) {
  // The keyboard would cover the drawer.
  Keyboard.dismiss();
  void untypedNavigation.showOverlay({
    name: screen,
    inputs: {...inputs},
    options: {overlay: {interceptTouchOutside: true}},
  });
}

export type WebViewInputs = {
  source: string;
  /** Opens the page's links in the browser instead of the web view. */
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
