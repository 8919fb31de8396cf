import {useRef} from 'react';
import type {View} from 'react-native';

import {useSharePick} from '@/operations';
import type {ContestEntry} from '@/services/records';

/** Shares what the referred view shows of the entry. */
export function useShare(entry?: ContestEntry) {
  const entryRef = useRef<View>(null);
  const isPreparing = useRef(false);
  const {sharePickMessage} = useSharePick();

  const share = async () => {
    if (!entry || isPreparing.current) return;
    isPreparing.current = true;
    await sharePickMessage({indicator: entry.indicator, entryRef});
    isPreparing.current = false;
  };
  return {share, entryRef};
}
