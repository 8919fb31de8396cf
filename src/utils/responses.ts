/**
 * Fields in which null has a meaning: no attempts left, or no limit. A missing field means that the value is unknown.
 */
const meaningfulNulls = new Set(['attemptsRemaining', 'limit', 'entryFeeLimit', 'weeklyEntriesLimit']);

/** Fields that the app sends back to the server, which expects them unchanged. */
const unchangedFields = new Set(['prizesPerGroup', 'options']);

/**
 * Fields with lists in which the position of each item matters, such as the columns of a table. Removing an item would
 * shift the items after it.
 */
const positionalLists = new Set([
  'c',
  'elements',
  'header',
  'additionalOptions',
  'o',
  'sortPriority',
  'sortOrder',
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
export function dropNulls<Data>(data: Data, isPositional?: boolean): Data;
export function dropNulls(data: {[name: string]: unknown} | unknown[] | null, isPositional = false) {
  if (typeof data !== 'object' || data === null) return data;

  if (Array.isArray(data)) {
    if (!isPositional && data.includes(null)) removeNullItems(data);
    // A list within a list is a table row or a tuple, so its positions matter.
    for (const item of data) dropNulls(item, isPositional || Array.isArray(item));
    return data;
  }

  for (const name in data) {
    if (unchangedFields.has(name)) continue;
    if (data[name] !== null) dropNulls(data[name], isPositional || positionalLists.has(name));
    else if (!meaningfulNulls.has(name)) delete data[name];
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
