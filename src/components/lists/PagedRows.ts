import type {OperationError} from '@/utils/errors';
import type {RequestResult} from '@/utils/useRequest';
import {createRequestOrder} from '@/utils/useRequestOrder';

import {mergePages} from './mergePages';

type Snapshot<Row> = {
  rows: Row[];
  /** True while the first or next page is loading, but not during a refresh. */
  isLoading: boolean;
  /** Set if the first or next page failed to load. Call `retry` to request it again. */
  error: OperationError | null;
};

type Page<Row> = {rows: Row[]; hasMoreResults: boolean};

/**
 * Loads the rows of a paginated list and notifies its listeners of changes. Create a new instance when the request
 * parameters change so that stale responses are ignored.
 */
export class PagedRows<Row> {
  private pages: Row[][] = [];
  private hasMore = false;
  private snapshot: Snapshot<Row>;
  private listeners = new Set<() => void>();
  private startFetch = createRequestOrder();

  constructor(
    /** Page numbers start at 1. Null keeps the list empty. */
    private fetchPage: ((page: number) => Promise<RequestResult<Page<Row>>>) | null,
    private getId: (row: Row) => unknown,
  ) {
    this.snapshot = {rows: [], isLoading: Boolean(fetchPage), error: null};
  }

  getSnapshot = () => this.snapshot;

  subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };

  fetchFirstPage = async () => {
    if (!this.fetchPage) return;
    this.updateSnapshot({isLoading: true, error: null});
    const {error} = await this.replacePages('firstPage');
    if (error && this.pages.length === 0) this.updateSnapshot({isLoading: false, error});
  };

  /** Fetches the next page, unless a page is loading or has failed. */
  loadMore = () => {
    const {isLoading, error} = this.snapshot;
    if (this.hasMore && !isLoading && !error) void this.fetchNextPage();
  };

  /** Requests the failed page again. */
  retry = () => {
    if (!this.snapshot.error) return;
    if (this.pages.length === 0) void this.fetchFirstPage();
    else void this.fetchNextPage();
  };

  /** Replaces all rows with the first page. Use this for pull-to-refresh. */
  refresh = () => this.replacePages('firstPage');

  /** Fetches all loaded pages again, without a spinner. Use this for live events. */
  refetchLoadedPages = () => this.replacePages('loadedPages');

  private async fetchNextPage() {
    if (!this.fetchPage) return;
    const previousPages = this.pages;
    this.updateSnapshot({isLoading: true, error: null});
    const page = await this.fetchPage(previousPages.length + 1);
    const wasListRefetched = this.pages !== previousPages;
    if (wasListRefetched) return;
    if (page.error) this.updateSnapshot({isLoading: false, error: page.error});
    else this.showPages([...previousPages, page.rows], page.hasMoreResults);
  }

  /** Keeps the old rows visible until all new pages are loaded. */
  private async replacePages(scope: 'firstPage' | 'loadedPages'): Promise<{error?: OperationError}> {
    if (!this.fetchPage) return {};
    const {isStale, accept} = this.startFetch();
    const pages: Row[][] = [];
    let hasMoreResults: boolean;
    do {
      const page = await this.fetchPage(pages.length + 1);
      const isUnmounted = this.listeners.size === 0;
      if (isStale() || isUnmounted) return {};
      if (page.error) return {error: page.error};
      pages.push(page.rows);
      hasMoreResults = page.hasMoreResults;
    } while (hasMoreResults && pages.length < this.countPages(scope));

    if (accept()) this.showPages(pages, hasMoreResults);
    return {};
  }

  /** The number can increase during a refetch, because the player can load more pages in the meantime. */
  private countPages(scope: 'firstPage' | 'loadedPages') {
    if (scope === 'firstPage') return 1;
    const isNextPageLoading = this.snapshot.isLoading;
    return isNextPageLoading ? this.pages.length + 1 : this.pages.length;
  }

  private showPages(pages: Row[][], hasMoreResults: boolean) {
    const {rows, hasNewRows} = mergePages(pages, this.getId);
    this.pages = pages;
    this.hasMore = hasMoreResults && hasNewRows;
    this.updateSnapshot({rows, isLoading: false, error: null});
  }

  private updateSnapshot(changes: Partial<Snapshot<Row>>) {
    this.snapshot = {...this.snapshot, ...changes};
    this.listeners.forEach(notify => notify());
  }
}
