/**
 * Fields in which null has a meaning: no attempts left, or no limit. A missing field means that the value is unknown.
 */
const fieldsWithMeaningfulNull = new Set([
  'attemptsRemaining',
  'limit',
  'entryFeeLimit',
  'weeklyEntriesLimit',
]);

/** Fields that the app sends back to the server, which expects them unchanged. */
const fieldsSentBack = new Set(['prizesPerGroup', 'options']);

const questionLines = ['c'];
const matchupSides = ['elements'];
const tableColumns = ['header'];
const translationValues = ['additionalOptions', 'o'];
const sortCriteria = ['sortPriority', 'sortOrder'];

/** Fields with lists in which the position of each item matters. Removing an item would shift the items after it. */
const positionalFields = new Set([
  ...questionLines,
  ...matchupSides,
  ...tableColumns,
  ...translationValues,
  ...sortCriteria,
]);

function removeNullItems(list: unknown[]) {
  let length = 0;
  for (const item of list) if (item !== null) list[length++] = item;
  list.length = length;
}

/**
 * Removes null values from server data. Some servers send null instead of omitting a field, and default values replace
 * only undefined. For example, it changes
 *
 *     {"name": "Ann", "team": null, "tags": ["a", null], "limit": null, "elements": [null, "b"]}
 *
 * to
 *
 *     {"name": "Ann", "tags": ["a"], "limit": null, "elements": [null, "b"]}
 *
 * Changes `data` itself, because copying a long response takes time.
 */
export function dropNulls<Data>(data: Data, keepsPositions?: boolean): Data;
export function dropNulls(data: {[name: string]: unknown} | unknown[] | null, keepsPositions = false) {
  if (typeof data !== 'object' || data === null) return data;

  if (Array.isArray(data)) {
    if (!keepsPositions && data.includes(null)) removeNullItems(data);
    for (const item of data) {
      const isTupleOrTableRow = Array.isArray(item);
      dropNulls(item, keepsPositions || isTupleOrTableRow);
    }
    return data;
  }

  for (const name in data) {
    if (fieldsSentBack.has(name)) continue;
    if (data[name] === null) {
      if (!fieldsWithMeaningfulNull.has(name)) delete data[name];
    } else {
      dropNulls(data[name], keepsPositions || positionalFields.has(name));
    }
  }
  return data;
}

/**
 * Returns whether the response is an HTML page instead of data, such as the login page of a public Wi-Fi or an error
 * page of a gateway. Such pages can have any status code.
 */
export function isHtmlResponse({data, headers}: {data: unknown; headers: {[name: string]: unknown}}) {
  if (typeof data !== 'string') return false;
  const text = data.replace(/<!--[^]*?-->/g, '').trimStart();
  if (/^(<\?xml[^>]*>\s*)?<(!doctype\s+html|html|head|body)\b/i.test(text)) return true;
  // The header isn't sufficient, because some servers declare every text as HTML.
  return String(headers['content-type']).includes('html') && /<[a-z!/]/i.test(text);
}
