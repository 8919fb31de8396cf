import {NagAlertTypes} from '@/constants/presentation';
import {i18nService} from '@/i18n';
import {showFailure} from '@/navigation';
import {crashReports} from '@/platform/crashReports';
import {endSession} from '@/screens/accounts/endSession';
import {createPlayerGuard, selectHasUnconfirmedPayment, store} from '@/store';
import {recordFailure} from '@/utils';

/**
 * Ends a session that the server no longer accepts, and says so. It is reported first, while the reports still name the
 * player.
 */
function endRefusedSession(reason: unknown) {
  crashReports.log('Networking Error logged user out');
  recordFailure(reason);
  const isPaying = selectHasUnconfirmedPayment(store.getState());
  endSession();
  showFailure(null, {
    type: NagAlertTypes.WARNING,
    i18nKey: isPaying ? 'sessionEnd.duringPayment' : 'sessionEnd.plain',
    autoDismiss: false,
    // Below the bar it would cover the first way to log in again. It goes with this page: later ones have a way back there.
    overrideTitleBarOffset: true,
    options: {statusBar: {style: 'dark'}},
  });
}

/** Start-up asks its first questions beside the texts, so a refusal may come before them. */
export function forceLogout(reason: unknown) {
  const player = createPlayerGuard();
  i18nService.runWhenInitialized(() => {
    if (player.isSignedIn()) endRefusedSession(reason);
  });
}
