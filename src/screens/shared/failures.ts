import {Keyboard} from 'react-native';

import {showNagAlert, type NagAlertProps} from '@/app/navigation';
import {navigation} from '@/platform/navigation';
import {getNagAlertMessage} from '@/utils';

const nagAlertId = '@nagAlerts/failure';

type Failure = Parameters<typeof getNagAlertMessage>[0]['error'];

/** A failure's banner stays for long. Above the next step, or the lobby, it would be a lie. */
export function clearFailure() {
  navigation.dismissOverlay(nagAlertId).catch(() => {});
}

/** Says what went wrong, in place of what went wrong before. */
export function showFailure(error: Failure, banner?: Partial<NagAlertProps>) {
  clearFailure();
  showNagAlert({...getNagAlertMessage({error}), ...banner, nagAlertId});
}

/** Clears the page for the answer that is asked for. */
export function startAttempt() {
  Keyboard.dismiss();
  clearFailure();
}
