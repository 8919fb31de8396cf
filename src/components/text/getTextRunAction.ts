import {NagAlertTypes, URLTypes} from '@/constants/presentation';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {showNagAlert} from '@/navigation/messages';
import {openModalV2, openWebView} from '@/navigation/modals';
import {links} from '@/platform/links';
import {openExternalUrl, openSettings} from '@/utils/openExternalUrl';

import type {TextRun} from './markup';

export type TextHandlers = {
  /** Called when the player taps marked text, such as "&&Learn more&&". */
  onPress?: () => void;
  /** Closes the message that contains the text. Returns false if it's already closing. */
  dismiss?: () => boolean | void;
};

/** Opens the phone or mail app. If this fails, a banner shows how to contact support. */
async function openContactUrl(url: string, errorKey: string) {
  try {
    await links.open(url);
  } catch {
    showNagAlert({i18nKey: errorKey, type: NagAlertTypes.INFO, autoDismiss: true});
  }
}

/** Returns undefined if the URL is missing or `opens` is invalid. */
function getLinkAction({url, opens}: Extract<TextRun, {kind: 'link'}>, isInPopup: boolean) {
  if (!url) return undefined;
  switch (opens) {
    case URLTypes.Internal:
      // Keep popups open behind the page, because the player still has to respond to them.
      return () => openWebView({source: url, showCloseIcon: true, openAsOverlay: isInPopup});
    case URLTypes.External:
      return () => void openExternalUrl(url);
    default:
      return undefined;
  }
}

/** Returns the press handler for a text run, or undefined if it isn't a link. */
export function getTextRunAction(
  run: TextRun,
  {onPress, dismiss, isInPopup}: TextHandlers & {isInPopup: boolean},
) {
  /** Closes the message first, because it would cover the new screen. Does nothing if it's already closing. */
  const dismissAndOpen = (openScreen: () => void) => () => {
    const wasAlreadyClosing = dismiss?.() === false;
    if (!wasAlreadyClosing) openScreen();
  };

  switch (run.kind) {
    case 'link':
      return getLinkAction(run, isInPopup);
    case 'support':
      return dismissAndOpen(() => openModalV2({screen: NAVIGATION_SCREENS.HELP_CENTER.CONTACT_SUPPORT}));
    case 'gaming':
      return dismissAndOpen(() =>
        openModalV2({screen: NAVIGATION_SCREENS.RESPONSIBLE_GAMING.HOME, inputs: {isModal: true}}),
      );
    case 'settings':
      return () => void openSettings();
    case 'phone':
      return () => void openContactUrl(`tel:${run.text}`, 'helpCenter.contact.phoneError');
    case 'email':
      return () => void openContactUrl(`mailto:${run.text}`, 'helpCenter.contact.mailToError');
    case 'alternate':
      return onPress && (() => onPress());
    default:
      return undefined;
  }
}
