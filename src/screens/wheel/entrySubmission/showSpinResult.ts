import {NagAlertTypes} from '@/constants/presentation';
import {showFailure, showNagAlert} from '@/navigation';
import {toDecimal} from '@/utils';

import type {Spin} from './useWheelEntry';

/** For who has paid for a spin and isn't there to see the wheel stop. */
export function showSpinResult({multiplier, potentialPayout, pendingError, onResultShown}: Spin) {
  onResultShown();
  if (pendingError) return showFailure(pendingError);
  showNagAlert({
    type: NagAlertTypes.SUCCESS,
    i18nKey: 'wheels.left',
    additionalOptions: {multiplier, payout: toDecimal(potentialPayout).trunc().toNumber()},
    // Read only here: it stays for longer.
    autoDismiss: false,
    disableModalDismiss: true,
  });
}
