import type {OperationError} from '@/utils/errors';
import type {RequestResult} from '@/utils/useRequest';

export type Page<Row> = {rows: Row[]; hasMoreResults: boolean};

type Options = {
  /** Returns how many pages to fetch in total. Called after each page, because the number can change. */
  getCount: () => number;
  /** Called after each page. */
  isCanceled: () => boolean;
};

type Result<Row> =
  | {status: 'loaded'; pages: Row[][]; hasMoreResults: boolean}
  | {status: 'failed'; error: OperationError}
  | {status: 'canceled'};

/** Fetches several pages of a list, starting with the first one. */
export async function fetchPages<Row>(
  fetchPage: (page: number) => Promise<RequestResult<Page<Row>>>,
  {getCount, isCanceled}: Options,
): Promise<Result<Row>> {
  const pages: Row[][] = [];
  let hasMoreResults: boolean;
  do {
    const page = await fetchPage(pages.length + 1);
    if (isCanceled()) return {status: 'canceled'};
    if (page.error) return {status: 'failed', error: page.error};
    pages.push(page.rows);
    hasMoreResults = page.hasMoreResults;
  } while (hasMoreResults && pages.length < getCount());
  return {status: 'loaded', pages, hasMoreResults};
}
