import {useEffect} from 'react';

import {useBranchService} from '@/services';
import type {MarketingLinkHandler} from '@/services/BranchService';

/** Passes each marketing link to the handlers, in order, until one of them returns true. */
export function useBranchSubscription(handlers: MarketingLinkHandler[]) {
  const branchService = useBranchService();

  // Subscribe only once. The handlers only change at sign-in and logout, which mount a new root screen anyway.
  // oxlint-disable-next-line react/exhaustive-deps
  useEffect(() => branchService.subscribe(handlers), []);
}
