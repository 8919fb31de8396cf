import {NagAlertTypes, URLTypes} from '@/constants/presentation';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {showNagAlert} from '@/navigation/messages';
import {openModalV2, openWebView} from '@/navigation/modals';
import {links} from '@/platform/links';
import {openExternalUrl, openSettings} from '@/utils/openExternalUrl';

import type {TextRun} from './markup';

/** What the text stands in. Dismissing answers false when it was going already. */
export type TextHandlers = {onPress?: () => void; dismiss?: () => boolean | void};
type Surroundings = TextHandlers & {dismissPopup?: () => boolean};

/** Not every device can call or write; then a banner says how else to reach support. */
async function contact(url: string, failure: string) {
  try {
    await links.open(url);
  } catch {
    showNagAlert({i18nKey: failure, type: NagAlertTypes.INFO, autoDismiss: true});
  }
}

/** What a tap on the run does; nothing for runs that only look different. */
export function getTextRunAction(
  run: TextRun,
  {onPress, dismissPopup, dismiss = dismissPopup}: Surroundings,
) {
  /** A message would lie above the page that it leads to, so it goes, and further taps on it lead nowhere. */
  const leaveFor = (open: () => void) => () => {
    if (dismiss?.() !== false) open();
  };
  switch (run.kind) {
    case 'link':
      if (!run.url) return undefined;
      if (run.opens === URLTypes.Internal) {
        // Read above the popup, whose question is still to be answered.
        const openAsOverlay = Boolean(dismissPopup);
        return () => openWebView({source: run.url, showCloseIcon: true, openAsOverlay});
      }
      if (run.opens === URLTypes.External) return () => void openExternalUrl(run.url);
      return undefined;
    case 'support':
      return leaveFor(() => openModalV2({screen: NAVIGATION_SCREENS.HELP_CENTER.CONTACT_SUPPORT}));
    case 'gaming':
      return leaveFor(() =>
        openModalV2({screen: NAVIGATION_SCREENS.RESPONSIBLE_GAMING.HOME, inputs: {isModal: true}}),
      );
    case 'settings':
      return () => void openSettings();
    case 'phone':
      return () => void contact(`tel:${run.text}`, 'helpCenter.contact.phoneError');
    case 'email':
      return () => void contact(`mailto:${run.text}`, 'helpCenter.contact.mailToError');
    case 'alternate':
      return onPress && (() => onPress());
    default:
      return undefined;
  }
}
