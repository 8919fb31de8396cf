/** Here null says something that a missing member doesn't: none left, or no limit. */
const tellingNulls = new Set(['attemptsRemaining', 'limit', 'entryFeeLimit', 'weeklyEntriesLimit']);

/** What these hold goes back to the server, which must find it as it was. */
const returned = new Set(['prizesPerGroup', 'options']);

/**
 * Lists at or below these are read by place: the line to lead with, the picked side, a column, what stands between
 * names, a priority and its direction.
 */
const placed = new Set(['c', 'elements', 'header', 'additionalOptions', 'o', 'sortPriority', 'sortOrder']);

function dropFrom(list: unknown[]) {
  let kept = 0;
  for (const item of list) if (item !== null) list[kept++] = item;
  list.length = kept;
}

/**
 * Takes out what a server has no value for, members and list items alike: some leave those out, others write null,
 * which no default would replace. The reply itself is changed, since a copy of a long one takes time.
 */
export function dropNulls<Sent>(sent: Sent, isPlaced?: boolean): Sent;
export function dropNulls(sent: {[name: string]: unknown} | unknown[] | null, isPlaced = false) {
  if (typeof sent !== 'object' || sent === null) return sent;
  if (Array.isArray(sent)) {
    if (!isPlaced && sent.includes(null)) dropFrom(sent);
    // A list in a list is a row or a tuple.
    for (const item of sent) dropNulls(item, isPlaced || Array.isArray(item));
    return sent;
  }
  for (const name in sent) {
    if (returned.has(name)) continue;
    if (sent[name] !== null) dropNulls(sent[name], isPlaced || placed.has(name));
    else if (!tellingNulls.has(name)) delete sent[name];
  }
  return sent;
}

/** Whether a hotspot's log-in page or a gateway's notice came in place of the answer, whatever the status says. */
export function isHtmlResponse({data, headers}: {data: unknown; headers: {[name: string]: unknown}}) {
  if (typeof data !== 'string') return false;
  const text = data.replace(/<!--[^]*?-->/g, '').trimStart();
  if (/^(<\?xml[^>]*>\s*)?<(!doctype\s+html|html|head|body)\b/i.test(text)) return true;
  // Some servers call every text HTML.
  return String(headers['content-type']).includes('html') && /<[a-z!/]/i.test(text);
}
