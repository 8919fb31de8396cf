import {useEffect} from 'react';

import {useBranchService} from '@/services';
import type {MarketingLinkHandler} from '@/services/BranchService';

/** Passes each marketing link to the handlers, in order, until one of them returns true. */
export function useBranchSubscription(handlers: MarketingLinkHandler[]) {
  const branchService = useBranchService();

  // The first handlers stay valid, because signing in or out mounts a new root screen.
  // oxlint-disable-next-line react/exhaustive-deps
  useEffect(() => branchService.subscribe(handlers), []);
}
