import {useRef, useState} from 'react';

import {usePagedRows} from '@/components';
import {useClientBackendService, useConfigService} from '@/services';
import type {EntriesResponse, EntryHistoryResponse} from '@/services/records';
import {selectUserId, useIsSignedIn, useReduxSelector} from '@/store';

/** A player's settled entries, page by page; the free ones come all at once. */
export function useEntryHistory({isFree, userId}: {isFree: boolean; userId?: string}) {
  const clientBackendService = useClientBackendService();
  const configService = useConfigService();
  const isSignedIn = useIsSignedIn();
  const ownId = useReduxSelector(selectUserId);
  const [count] = useState(() => configService.getDefaultSetting().entriesCount ?? 25);
  const lastPage = useRef(1);

  const history = usePagedRows({
    params: isSignedIn ? {userId: userId ?? ownId, count, isFree} : null,
    fetchPage: ({isFree: asksFree, ...page}): Promise<EntriesResponse | EntryHistoryResponse> => {
      lastPage.current = page.page;
      return asksFree
        ? clientBackendService.getFTPEntryHistoryRest(page)
        : clientBackendService.getEntryHistoryRest({
            ...page,
            entryTypes: ['evergreen', 'squad', 'multiLine'],
          });
    },
    getRows: reply => reply.entries,
  });

  /** Whether nothing but the first page was asked for, which a refresh then repeats. */
  return {...history, isOnFirstPage: () => lastPage.current === 1};
}
