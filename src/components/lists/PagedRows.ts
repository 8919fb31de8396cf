import {handleNetworkError, type OperationError} from '@/utils/errors';
import type {RequestResult} from '@/utils/useRequest';
import {removeDuplicates} from '@/utils/removeDuplicates';

/** A list that is on the screen: what it shows, and what the player waits for or missed. */
export type ShownRows<Row> = {
  rows: Row[];
  /** The first page or the next one is on its way. */
  isLoading: boolean;
  /** Why that page is missing; `retry` asks for it again. */
  error: OperationError | null;
};

export type Page<Row> = {rows: Row[]; hasMoreResults: boolean};

type IdOf<Row> = (row: Row) => unknown;

/**
 * The rows of one question, kept by page. Whoever asks another question makes another of these, so that late replies
 * change only what nobody shows any more.
 */
export class PagedRows<Row> {
  private pages: Row[][] = [];
  private hasMore = false;
  private shown: ShownRows<Row>;
  private listeners = new Set<() => void>();
  private lastRead = 0;
  /** The newest read from the top whose rows are shown: what was asked for before it no longer counts. */
  private shownRead = 0;

  constructor(
    private ask: ((page: number) => Promise<RequestResult<Page<Row>>>) | null,
    private idOf: IdOf<Row>,
  ) {
    this.shown = {rows: [], isLoading: Boolean(ask), error: null};
  }

  getSnapshot = () => this.shown;

  subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };

  /** The next page, unless one is on its way, has failed, or was the last. */
  loadMore = () => {
    if (this.hasMore && !this.shown.isLoading && !this.shown.error) void this.readNextPage();
  };

  /** Goes on where it failed. */
  retry = () => {
    if (this.shown.error) void (this.pages.length ? this.readNextPage() : this.fetchFirstPage());
  };

  /** Starts over, as players expect who pull the list down: only the first page is left. */
  refresh = () => this.readFromTop(() => 1);

  /** Reads anew what is there, without a sign of it: for live events. */
  refetchLoadedPages = () => this.readFromTop(() => this.pages.length + (this.shown.isLoading ? 1 : 0));

  fetchFirstPage = async () => {
    if (!this.ask) return;
    this.show({isLoading: true, error: null});
    const {error} = await this.readFromTop(() => 1);
    if (error && !this.pages.length) this.show({isLoading: false, error});
  };

  private async readNextPage() {
    if (!this.ask) return;
    const {shownRead} = this;
    const isOutdated = () => shownRead !== this.shownRead;
    this.show({isLoading: true, error: null});
    const page = await this.ask(this.pages.length + 1);
    if (isOutdated()) return;
    const {error} = page.error ? page : this.showPages([...this.pages, page.rows], page.hasMoreResults);
    if (error) this.show({isLoading: false, error});
  }

  /** Shows nothing before it has read all, so that no row is missing meanwhile. */
  private async readFromTop(countPages: () => number): Promise<{error?: OperationError}> {
    if (!this.ask) return {};
    const read = ++this.lastRead;
    const pages: Row[][] = [];
    let hasMoreResults = true;
    while (hasMoreResults && (pages.length < countPages() || !pages.length)) {
      const page = await this.ask(pages.length + 1);
      if (read < this.shownRead || !this.listeners.size) return {};
      if (page.error) return {error: page.error};
      pages.push(page.rows);
      ({hasMoreResults} = page);
    }
    const outcome = this.showPages(pages, hasMoreResults);
    if (!outcome.error) this.shownRead = read;
    return outcome;
  }

  /** Rows that can't be told apart are no answer: the read has failed, and players may try it again. */
  private showPages(pages: Row[][], hasMoreResults: boolean): {error?: OperationError} {
    try {
      // A row that moved on while pages were read stands in two of them.
      const rows = removeDuplicates(pages.flat(), this.idOf);
      // A server may promise more for ever.
      const lastOnesBroughtSome = rows.length > removeDuplicates(pages.slice(0, -2).flat(), this.idOf).length;
      this.pages = pages;
      this.hasMore = hasMoreResults && lastOnesBroughtSome;
      this.show({rows, isLoading: false, error: null});
      return {};
    } catch (cause) {
      return handleNetworkError(cause);
    }
  }

  private show(change: Partial<ShownRows<Row>>) {
    this.shown = {...this.shown, ...change};
    this.listeners.forEach(tell => tell());
  }
}
