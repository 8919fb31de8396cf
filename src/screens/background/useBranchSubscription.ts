import {useEffect} from 'react';

import {useBranchService} from '@/services';
import type {MarketingLinkHandler} from '@/services/BranchService';

/** Offers marketing links to the handlers, in their order, while the screen is mounted. */
export function useBranchSubscription(handlers: MarketingLinkHandler[]) {
  const branchService = useBranchService();

  // Who signs in or out gets another root, and with it new handlers.
  // oxlint-disable-next-line react/exhaustive-deps
  useEffect(() => branchService.subscribe(handlers), []);
}
