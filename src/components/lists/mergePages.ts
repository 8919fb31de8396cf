import {removeDuplicates} from '@/utils/removeDuplicates';

/** Some servers always report more results, so the list ends after this many pages without new rows. */
const MAX_PAGES_WITHOUT_NEW_ROWS = 2;

/**
 * Returns the rows of all pages. If a row moves to the next page between two requests, both pages contain it, so
 * duplicates are removed. `hasNewRows` is false if the last pages only repeat earlier rows.
 */
export function mergePages<Row>(pages: Row[][], getId: (row: Row) => unknown) {
  const rows = removeDuplicates(pages.flat(), getId);
  const earlierPages = pages.slice(0, -MAX_PAGES_WITHOUT_NEW_ROWS);
  const earlierRows = removeDuplicates(earlierPages.flat(), getId);
  return {rows, hasNewRows: rows.length > earlierRows.length};
}
