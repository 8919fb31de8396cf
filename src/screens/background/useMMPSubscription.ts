import {useEffect} from 'react';

import {useMMPService} from '@/services';
import type {MMPService} from '@/services/MMPService';
import {reportError} from '@/utils';

import {startAdjust} from './startAdjust';
import {startAppsFlyer} from './startAppsFlyer';

async function setupMMP(mmpService: MMPService) {
  const unsubscribeInstall = await startAppsFlyer(mmpService);
  await startAdjust(mmpService);
  return unsubscribeInstall;
}

/** Stores which ad brought the player to the app. Starts once the app is bootstrapped. */
export function useMMPSubscription(isBootstrapped: boolean) {
  const mmpService = useMMPService();

  useEffect(() => {
    if (!isBootstrapped) return;
    // Still undefined if the screen unmounts during setup. In that case, the subscription stays active so that the
    // install data isn't lost.
    let unsubscribeInstall: (() => void) | undefined;
    setupMMP(mmpService)
      .then(unsubscribe => (unsubscribeInstall = unsubscribe))
      .catch(reportError);
    return () => unsubscribeInstall?.();
  }, [isBootstrapped, mmpService]);
}
