/** Fields where null has a meaning: no attempts left, or no limit. A missing field means that the value is unknown. */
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

/** Lists where the position of each item matters. Removing an item would shift the items after it. */
const positionalFields = new Set([
  ...questionLines,
  ...matchupSides,
  ...tableColumns,
  ...translationValues,
  ...sortCriteria,
]);

type ServerData = {[name: string]: ServerData} | ServerData[] | string | number | boolean | null | undefined;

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
 * Modifies `data` in place, because copying a large response takes time.
 */
export function dropNulls<Data>(data: Data): Data;
export function dropNulls(data: ServerData) {
  removeNulls(data, false);
  return data;
}

/** `keepsPositions` applies to all lists in `data`, because it may be part of a tuple or table. */
function removeNulls(data: ServerData, keepsPositions: boolean) {
  if (Array.isArray(data)) {
    if (!keepsPositions && data.includes(null)) removeNullItems(data);
    for (const item of data) {
      const isTupleOrTableRow = Array.isArray(item);
      removeNulls(item, keepsPositions || isTupleOrTableRow);
    }
    return;
  }
  if (typeof data !== 'object' || data === null) return;
  for (const name in data) {
    if (fieldsSentBackUnchanged.has(name)) continue;
    const isMeaninglessNull = data[name] === null && !fieldsWithMeaningfulNull.has(name);
    if (isMeaninglessNull) delete data[name];
    else removeNulls(data[name], keepsPositions || positionalFields.has(name));
  }
}

function removeNullItems(list: unknown[]) {
  let length = 0;
  for (const item of list) if (item !== null) list[length++] = item;
  list.length = length;
}
