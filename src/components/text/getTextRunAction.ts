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

/** Returns the press handler for a part of a text, or undefined if the part isn't a link. */
export function getTextRunAction(
  run: TextRun,
  {onPress, dismissPopup, dismiss = dismissPopup}: TextHandlers & {dismissPopup?: () => boolean},
) {
  /**
   * Closes the message before opening a screen, which the message would cover. Does nothing if the message is already
   * closing.
   */
  const dismissAndOpen = (openScreen: () => void) => () => {
    const isAlreadyClosing = dismiss?.() === false;
    if (!isAlreadyClosing) openScreen();
  };

  switch (run.kind) {
    case 'link':
      if (!run.url) return undefined;
      if (run.opens === URLTypes.Internal) {
        // In a popup, opens the web page above it, because the player still has to answer the popup.
        const openAsOverlay = Boolean(dismissPopup);
        return () => openWebView({source: run.url, showCloseIcon: true, openAsOverlay});
      }
      if (run.opens === URLTypes.External) return () => void openExternalUrl(run.url);
      return undefined;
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
