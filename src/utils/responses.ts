/**
 * Fields in which null has a meaning: no attempts left, or no limit. A missing field means that the value is unknown.
 */
const fieldsWithMeaningfulNull = new Set([
  'attemptsRemaining',
  'limit',
  'entryFeeLimit',
  'weeklyEntriesLimit',
]);

/** The server expects these fields back exactly as it sent them. */
const fieldsSentBackUnchanged = new Set(['prizesPerGroup', 'options']);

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

type ServerData = {[name: string]: ServerData} | ServerData[] | string | number | boolean | null | undefined;

/** If `keepsPositions` is true, null items stay in all lists within the value. */
function dropNullsInPlace(value: ServerData, keepsPositions: boolean) {
  if (typeof value !== 'object' || value === null) return;

  if (Array.isArray(value)) {
    if (!keepsPositions && value.includes(null)) removeNullItems(value);
    for (const item of value) {
      const isTupleOrTableRow = Array.isArray(item);
      dropNullsInPlace(item, keepsPositions || isTupleOrTableRow);
    }
    return;
  }

  for (const name in value) {
    if (fieldsSentBackUnchanged.has(name)) continue;
    if (value[name] === null) {
      if (!fieldsWithMeaningfulNull.has(name)) delete value[name];
    } else {
      dropNullsInPlace(value[name], keepsPositions || positionalFields.has(name));
    }
  }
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
export function dropNulls<Data>(data: Data): Data;
export function dropNulls(data: ServerData) {
  dropNullsInPlace(data, false);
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
