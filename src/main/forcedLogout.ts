import {NagAlertTypes} from '@/constants/presentation';
import {i18nService} from '@/i18n';
import {showFailure} from '@/navigation';
import {crashReports} from '@/platform/crashReports';
import {endSession} from '@/screens/accounts/endSession';
import {createPlayerGuard, selectHasUnconfirmedPayment, store} from '@/store';
import {reportError} from '@/utils';

function logOut(reason: unknown) {
  // Reports the error before the logout, because crash reports contain the player's ID only until then.
  crashReports.log('Networking Error logged user out');
  reportError(reason);
  const isPaying = selectHasUnconfirmedPayment(store.getState());
  endSession();
  showFailure(null, {
    type: NagAlertTypes.WARNING,
    i18nKey: isPaying ? 'sessionEnd.duringPayment' : 'sessionEnd.plain',
    autoDismiss: false,
    // Below the top bar, the banner would cover the first login button.
    overrideTitleBarOffset: true,
    options: {statusBar: {style: 'dark'}},
  });
}

/** Logs the player out because the server no longer accepts the session, and shows a banner that explains it. */
export function forceLogout(reason: unknown) {
  const player = createPlayerGuard();
  // At startup, a request can fail before the translations for the banner are loaded.
  i18nService.runWhenInitialized(() => {
    if (player.isSignedIn()) logOut(reason);
  });
}
