import {useRef} from 'react';
import type {View} from 'react-native';

import {useSharePick} from '@/screens/accounts/profile/useSharePick';
import type {ContestEntry} from '@/services/records';
import {sleep, useRunIfNotBusy} from '@/utils';

/** Delay in milliseconds. Keeps the share button disabled until the share sheet covers it. */
const shareSheetDelay = 1000;

/** Shares an image of an entry. Attach `entryRef` to the view to capture. */
export function useShareEntry(entry?: ContestEntry) {
  const entryRef = useRef<View>(null);
  const {runIfNotBusy, isBusy} = useRunIfNotBusy();
  const {sharePickMessage} = useSharePick();

  const share = () =>
    runIfNotBusy(async () => {
      if (!entry) return;
      await sharePickMessage({indicator: entry.indicator, entryRef});
      await sleep(shareSheetDelay);
    });
  return {share, isSharing: isBusy, entryRef};
}
