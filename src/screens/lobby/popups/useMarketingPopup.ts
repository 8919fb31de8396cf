import {useEffect, useEffectEvent} from 'react';

import type {PopupTypes} from '@/constants/presentation';
import {firstTab, showNextPopup, showUnseenPopups} from '@/navigation';

import {useDepositCallToAction} from './useDepositCallToAction';

/**
 * Shows what the server wants the player to see next. Who names no types asks as soon as it is drawn, and where the
 * server has nothing to say, the player may be invited to deposit.
 */
export function useMarketingPopup({popupTypes = []}: {popupTypes?: PopupTypes[]} = {}) {
  const {showDepositCTAModal} = useDepositCallToAction();
  const takesAny = !popupTypes.length;

  const fetchPopup = async () => {
    try {
      const hadOne = takesAny ? showNextPopup(undefined, firstTab) : showNextPopup(popupTypes);
      if (!(await hadOne) && takesAny) await showDepositCTAModal();
    } catch {
      // Nobody waits for it.
    }
  };

  const begin = useEffectEvent(() => {
    if (takesAny && !showUnseenPopups(firstTab)) void fetchPopup();
  });
  useEffect(() => begin(), []);

  return {fetchPopup};
}
