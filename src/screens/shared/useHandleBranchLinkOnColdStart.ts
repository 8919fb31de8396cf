/*
 * Passes the link that opened the app to the Branch service after mounting, and records a rejected
 * promise.
 */
import {useEffect} from 'react';

import {useBranchService} from '@/services';
import {recordFailure} from '@/utils/errors';

export function useHandleBranchLinkOnColdStart() {
  const branchService = useBranchService();

  useEffect(() => {
    branchService.handleInitialBranchURL().catch(recordFailure);
  }, [branchService]);
}
