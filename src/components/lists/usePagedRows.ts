import {useEffect, useState, useSyncExternalStore} from 'react';

import type {PaginationData} from '@/services/records';
import {useReduxSelector} from '@/store/hooks';
import {selectUserId} from '@/store/selectors';
import {handleNetworkError, type OperationError} from '@/utils/errors';

import {getDefaultId} from './getDefaultId';
import {PagedRows} from './PagedRows';

type Input<Question extends object, Reply extends object, Row extends object> = {
  /** All that the answer depends on. Once it changes, the rows make way for those of the new one; null asks nothing. */
  params: Question | null;
  /** A call to the backend, or an operation. */
  fetchPage: (page: Question & {page: number}) => Promise<Reply>;
  getRows: (reply: Reply) => Row[] | null | undefined;
  /** Tells rows apart; their `_id` by default. */
  getId?: (row: Row) => unknown;
};

/** Replies that don't say whether there is more are whole lists. */
function hasMoreResults(reply: {_metaData?: Partial<PaginationData> | null}) {
  return reply._metaData?.hasMoreResults === true;
}

/** Operations answer with their error. */
const failureIn = ({error}: {error?: OperationError | null}) => (error ? {error} : null);

/**
 * A list that the backend hands out in pages, for `LongList`:
 *
 *     const history = usePagedRows({
 *       question: {userId, count: 25},
 *       ask: page => clientBackendService.getTransactionHistory(page),
 *       rowsOf: reply => reply.transactions,
 *     });
 *     return <LongList {...history} renderRow={row => <Transaction transaction={row} />} />;
 *
 * `reload` reads what is there anew and keeps the place, for live events; `refresh` starts over, for `onRefresh`.
 * Another player's rows are another list.
 */
export function usePagedRows<Question extends object, Reply extends object, Row extends object>({
  params,
  fetchPage,
  getRows,
  getId = getDefaultId,
}: Input<Question, Reply, Row>) {
  const player = useReduxSelector(selectUserId);
  const key = JSON.stringify([player, params]);

  const begin = () => {
    const askForPage =
      params &&
      (async (page: number) => {
        try {
          const reply = await fetchPage({...params, page});
          const failure = failureIn(reply);
          return failure ?? {rows: getRows(reply) ?? [], hasMoreResults: hasMoreResults(reply)};
        } catch (cause) {
          return handleNetworkError(cause);
        }
      });
    return {key, list: new PagedRows<Row>(askForPage, getId)};
  };
  const [asked, setAsked] = useState(begin);
  if (asked.key !== key) setAsked(begin());

  const {list} = asked;
  const shown = useSyncExternalStore(list.subscribe, list.getSnapshot);
  useEffect(() => void list.fetchFirstPage(), [list]);

  const {loadMore, retry, refresh, refetchLoadedPages} = list;
  return {...shown, getId, loadMore, retry, refresh, refetchLoadedPages};
}
