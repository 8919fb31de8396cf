import {NagAlertTypes} from '@/constants/presentation';
import {showFailure, showNagAlert} from '@/navigation';
import {toDecimal} from '@/utils';

import type {Spin} from './useWheelEntry';

/** Shows the result of a paid spin in a banner. Used if the player left before the wheel stopped. */
export function showSpinResult({multiplier, potentialPayout, pendingError, onResultShown}: Spin) {
  onResultShown();
  if (pendingError) return showFailure(pendingError);
  showNagAlert({
    type: NagAlertTypes.SUCCESS,
    i18nKey: 'wheels.left',
    additionalOptions: {multiplier, payout: toDecimal(potentialPayout).trunc().toNumber()},
    // Turn off `autoDismiss` to keep the banner open longer, because the player doesn't see the result anywhere else.
    autoDismiss: false,
    disableModalDismiss: true,
  });
}
