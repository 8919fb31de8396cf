/*
 * Maps a parsed text run to the function that a tap should call, or to undefined if a tap does
 * nothing. Links, phone numbers and e-mail addresses take their target from the run, while
 * support, gaming and settings lead to fixed places.
 */
import {showNagAlert} from '@/app/navigation/messages';
import {openModalV2, openWebView} from '@/app/navigation/modals';
import {NagAlertTypes, URLTypes} from '@/constants/application';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {links} from '@/platform/links';
import {openOutside, openSettings} from '@/utils/openOutside';

import type {Run} from './markup';

export type Owner = {onPress?: () => void; dismiss?: () => void};

/** Not every device can call or write; then a banner says how else to reach support. */
async function contact(url: string, failure: string) {
  try {
    // The `await` is needed for a rejected promise to reach the `catch` below.
    await links.open(url);
  } catch {
    showNagAlert({i18nKey: failure, type: NagAlertTypes.INFO, autoDismiss: true});
  }
}

/** What a tap on the run does; nothing for runs that only look different. */
export function getRunAction(run: Run, {onPress, dismiss}: Owner) {
  switch (run.kind) {
    case 'link':
      // An empty URL gives no action, whatever the link's target is.
      if (!run.url) return undefined;
      if (run.opens === URLTypes.Internal) return () => openWebView({source: run.url, showCloseIcon: true});
      // `void` discards the result, so the handler returns nothing.
      if (run.opens === URLTypes.External) return () => void openOutside(run.url);
      return undefined;
    case 'support':
      return () => {
        openModalV2({screen: NAVIGATION_SCREENS.HELP_CENTER.CONTACT_SUPPORT});
        dismiss?.();
      };
    case 'gaming':
      return () => {
        openModalV2({screen: NAVIGATION_SCREENS.RESPONSIBLE_GAMING.HOME, inputs: {isModal: true}});
        dismiss?.();
      };
    case 'settings':
      return () => void openSettings();
    case 'phone':
      return () => void contact(`tel:${run.text}`, 'helpCenter.contact.phoneError');
    case 'email':
      return () => void contact(`mailto:${run.text}`, 'helpCenter.contact.mailToError');
    case 'alternate':
      // Without `onPress` the result is undefined, so the run has no action. The wrapper keeps the
      // press event from being passed on as an argument.
      return onPress && (() => onPress());
    default:
      return undefined;
  }
}
