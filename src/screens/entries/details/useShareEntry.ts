import {useRef} from 'react';
import type {View} from 'react-native';

import {useSharePick} from '@/screens/accounts/profile/useSharePick';
import type {ContestEntry} from '@/services/records';
import {sleep, useRunIfNotBusy} from '@/utils';

/** By then the picture is taken, and the system's sheet covers the button. */
const sheetOpens = 1000;

/** Shares what the referred view shows of the entry. */
export function useShareEntry(entry?: ContestEntry) {
  const entryRef = useRef<View>(null);
  const {runIfNotBusy, isBusy} = useRunIfNotBusy();
  const {sharePickMessage} = useSharePick();

  const share = () =>
    runIfNotBusy(async () => {
      if (!entry) return;
      await sharePickMessage({indicator: entry.indicator, entryRef});
      await sleep(sheetOpens);
    });
  // The first time its link has to be fetched.
  return {share, isSharing: isBusy, entryRef};
}
