import {crashReports} from '@/platform/crashReports';
import {endSession} from '@/screens/accounts/endSession';
import {recordFailure} from '@/utils';

/** Ends a session that the server no longer accepts. It is reported first, while the reports still name the player. */
export function forceLogout(reason: unknown) {
  crashReports.log('Networking Error logged user out');
  recordFailure(reason);
  endSession();
}
