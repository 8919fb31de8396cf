import {NagAlertTypes} from '@/constants/presentation';
import {i18nService} from '@/i18n';
import {showFailure} from '@/navigation';
import {crashReports} from '@/platform/crashReports';
import {endSession} from '@/screens/accounts/endSession';
import {createPlayerGuard, selectHasUnconfirmedPayment, store} from '@/store';
import {reportError} from '@/utils';

function logOut(reason: unknown) {
  // Report the error first, because logging out removes the player's ID from crash reports.
  crashReports.log('Networking Error logged user out');
  reportError(reason);
  const isPaying = selectHasUnconfirmedPayment(store.getState());
  endSession();
  showFailure(null, {
    type: NagAlertTypes.WARNING,
    i18nKey: isPaying ? 'sessionEnd.duringPayment' : 'sessionEnd.plain',
    autoDismiss: false,
    // Show the banner at the top of the screen. Below the top bar, it would cover the first login button.
    overrideTitleBarOffset: true,
    options: {statusBar: {style: 'dark'}},
  });
}

/** Logs the player out after a server has rejected the session, and shows a banner that explains why. */
export function forceLogout(reason: unknown) {
  const player = createPlayerGuard();
  // Wait for the translations. A request can fail before the banner's text has loaded.
  i18nService.runWhenInitialized(() => {
    if (player.isSignedIn()) logOut(reason);
  });
}
