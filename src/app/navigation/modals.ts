import {NAVIGATION_SCREENS} from '@/constants/screens';
import {navigation} from '@/platform/navigation';
import type {NavigationOptions} from '@/platform/navigation/types';
import {getModalId} from '@/utils/modals';

/** Shows any screen as a modal; options given replace the hidden top bar as a whole. */
export function openModalV2({
  screen,
  inputs,
  options,
}: {
  screen: string;
  inputs?: object;
  options?: NavigationOptions;
}) {
  void navigation.showModal({
    id: getModalId(screen),
    children: [
      {id: screen, name: screen, inputs: {...inputs}, options: {topBar: {visible: false}, ...options}},
    ],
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
