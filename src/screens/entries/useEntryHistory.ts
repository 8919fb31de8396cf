import {useRef, useState} from 'react';

import {usePagedRows} from '@/components';
import {useClientBackendService, useConfigService} from '@/services';
import type {EntriesResponse, EntryHistoryResponse} from '@/services/records';
import {selectUserId, useIsSignedIn, useReduxSelector} from '@/store';

/** Loads a player's settled entries. Only paid entries are paginated. */
export function useEntryHistory({isFree, userId}: {isFree: boolean; userId?: string}) {
  const clientBackendService = useClientBackendService();
  const configService = useConfigService();
  const isSignedIn = useIsSignedIn();
  const signedInUserId = useReduxSelector(selectUserId);
  const [pageSize] = useState(() => configService.getDefaultSetting().entriesCount ?? 25);
  const lastRequestedPage = useRef(1);

  const history = usePagedRows({
    params: isSignedIn ? {userId: userId ?? signedInUserId, count: pageSize, isFree} : null,
    fetchPage: ({isFree, ...request}): Promise<EntriesResponse | EntryHistoryResponse> => {
      lastRequestedPage.current = request.page;
      if (isFree) return clientBackendService.getFTPEntryHistoryRest(request);
      return clientBackendService.getEntryHistoryRest({
        ...request,
        entryTypes: ['evergreen', 'squad', 'multiLine'],
      });
    },
    getRows: response => response.entries,
  });

  return {...history, isOnFirstPage: () => lastRequestedPage.current === 1};
}
