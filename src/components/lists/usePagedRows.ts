import {useEffect, useState, useSyncExternalStore} from 'react';

import type {PaginationData} from '@/services/records';
import {useReduxSelector} from '@/store/hooks';
import {selectUserId} from '@/store/selectors';
import type {OperationError} from '@/utils/errors';
import {handleNetworkError} from '@/utils/reportError';

import {getDefaultId} from './getDefaultId';
import {PagedRows} from './PagedRows';

type Input<Params extends object, Response extends object, Row extends object> = {
  /** Request parameters. Changing them reloads the list. Null keeps the list empty. */
  params: Params | null;
  /** Can throw an error or return it in the response. */
  fetchPage: (params: Params & {page: number}) => Promise<Response>;
  getRows: (response: Response) => Row[] | null | undefined;
  /** Returns a unique ID. Defaults to the row's `_id`. */
  getId?: (row: Row) => unknown;
};

type ResponseStatus = {error?: OperationError | null; _metaData?: Partial<PaginationData> | null};

/**
 * Loads a paginated list for `LongList`:
 *
 *     const history = usePagedRows({
 *       params: {userId, count: 25},
 *       fetchPage: params => clientBackendService.getTransactionHistory(params),
 *       getRows: response => response.transactions,
 *     });
 *     return <LongList {...history} renderRow={renderTransaction} onRefresh={history.refresh} />;
 *
 * Call `refetchLoadedPages` after live events. It keeps the scroll position, while `refresh` returns to the first page.
 */
export function usePagedRows<Params extends object, Response extends object, Row extends object>({
  params,
  fetchPage,
  getRows,
  getId = getDefaultId,
}: Input<Params, Response, Row>) {
  const userId = useReduxSelector(selectUserId);
  const key = JSON.stringify([userId, params]);

  const createList = () => {
    const fetchRows =
      params &&
      (async (page: number) => {
        try {
          const response = await fetchPage({...params, page});
          const {error, _metaData}: ResponseStatus = response;
          if (error) return {error};
          const rows = getRows(response) ?? [];
          // Throws an error if the server sent invalid rows.
          rows.forEach(row => getId(row));
          return {rows, hasMoreResults: _metaData?.hasMoreResults === true};
        } catch (cause) {
          return handleNetworkError(cause);
        }
      });
    return {key, pagedRows: new PagedRows<Row>(fetchRows, getId)};
  };
  const [list, setList] = useState(createList);
  if (list.key !== key) setList(createList());

  const {pagedRows} = list;
  const snapshot = useSyncExternalStore(pagedRows.subscribe, pagedRows.getSnapshot);
  useEffect(() => void pagedRows.fetchFirstPage(), [pagedRows]);

  const {loadMore, retry, refresh, refetchLoadedPages} = pagedRows;
  return {...snapshot, getId, loadMore, retry, refresh, refetchLoadedPages};
}
