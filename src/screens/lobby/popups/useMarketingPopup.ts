import {useEffect, useEffectEvent} from 'react';

import type {PopupTypes} from '@/constants/presentation';
import {firstTabId, showNextPopup, showUnseenPopups} from '@/navigation';

import {useDepositCallToAction} from './useDepositCallToAction';

/**
 * Returns a function that shows the player's next marketing popup of the given types.
 *
 * Without `popupTypes`, the hook accepts all types and also shows a popup on mount. If no popup is available, it
 * invites the player to make a deposit instead.
 */
export function useMarketingPopup({popupTypes = []}: {popupTypes?: PopupTypes[]} = {}) {
  const {showDepositCTAModal} = useDepositCallToAction();
  const acceptsAllTypes = !popupTypes.length;

  const fetchPopup = async () => {
    try {
      if (!acceptsAllTypes) {
        await showNextPopup(popupTypes);
        return;
      }
      const hasPopup = await showNextPopup(undefined, firstTabId);
      if (!hasPopup) await showDepositCTAModal();
    } catch {
      // Ignore errors. The player isn't waiting for a popup.
    }
  };

  const showPopupOnMount = useEffectEvent(() => {
    if (!acceptsAllTypes) return;
    const hasUnseenPopups = showUnseenPopups(firstTabId);
    if (!hasUnseenPopups) void fetchPopup();
  });
  useEffect(() => showPopupOnMount(), []);

  return {fetchPopup};
}
