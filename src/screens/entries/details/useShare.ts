import {useRef} from 'react';
import type {View} from 'react-native';

import {useSharePick} from '@/operations';
import type {ContestEntry} from '@/services/records';
import {useOneAtATime} from '@/utils';

/** Shares what the referred view shows of the entry. */
export function useShare(entry?: ContestEntry) {
  const entryRef = useRef<View>(null);
  const {oneAtATime} = useOneAtATime();
  const {sharePickMessage} = useSharePick();

  const share = async () => {
    if (entry) await oneAtATime(() => sharePickMessage({indicator: entry.indicator, entryRef}));
  };
  return {share, entryRef};
}
