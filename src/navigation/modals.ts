import {Keyboard} from 'react-native';

import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import type {NavigationOptions, ScreenLayout} from '@/platform/navigation/types';
import {getModalId} from '@/utils/modals';

/** Some members of each type under other names (or under none), so that a screen keeps the inputs that belong to it. */
export type RenameKeys<Type, Names extends Record<string, string>> = Type extends unknown
  ? {[Key in keyof Type as Key extends keyof Names ? Names[Key] : Key]: Type[Key]}
  : never;

/** Any screen with what it takes. */
export type ModalScreen = RenameKeys<ScreenLayout, {name: 'screen'; id: never}>;

type AnyScreen = {id?: string; name: string; inputs?: object; options?: NavigationOptions};
const commands: {
  showModal(stack: {id?: string; children: AnyScreen[]}): Promise<void>;
  showOverlay(overlay: AnyScreen): Promise<string>;
} = navigation;

/** For who is given a screen and its inputs apart, where the compiler has matched them before. */
export function openAnyModal(screen: string, inputs?: object, options?: NavigationOptions) {
  // It would stay for a field beneath, and iOS brings it back when the modal closes.
  Keyboard.dismiss();
  void commands.showModal({
    id: getModalId(screen),
    children: [
      {id: screen, name: screen, inputs: {...inputs}, options: {topBar: {visible: false}, ...options}},
    ],
  });
}

/** Shows any screen as a modal; options given replace the hidden top bar as a whole. */
export const openModalV2 = ({screen, inputs, options}: ModalScreen) => openAnyModal(screen, inputs, options);

/** Shows a drawer above whatever is on screen, which stays in sight behind it. */
export function openDrawer({screen, inputs}: Omit<ModalScreen, 'options'>) {
  // It would cover the drawer.
  Keyboard.dismiss();
  void commands.showOverlay({
    name: screen,
    inputs: {...inputs},
    options: {layout: {componentBackgroundColor: 'transparent'}, overlay: {interceptTouchOutside: true}},
  });
}

export type WebViewInputs = {
  source: string;
  /** Hands each address that the page asks for to the system's browser. */
  isUrlExternal?: boolean;
  playInlineVideo?: boolean;
  openAsOverlay?: boolean;
  /** Always so: a page has no other way back. */
  showCloseIcon?: true;
};

export function openWebView(inputs: WebViewInputs) {
  const screen = NAVIGATION_SCREENS.GENERAL.WEBVIEW;
  if (inputs.openAsOverlay) void navigation.showOverlay({name: screen, inputs});
  else openModalV2({screen, inputs});
}
