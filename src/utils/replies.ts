/** Here null says something that a missing member doesn't: none left, or no limit. */
const tellingNulls = new Set(['attemptsRemaining', 'limit', 'entryFeeLimit', 'weeklyEntriesLimit']);

/** What these hold goes back to the server, which must find it as it was. */
const returned = new Set(['prizesPerGroup', 'options']);

/**
 * Takes out the members that a server has no value for: some leave those out, others write null, which no default
 * would replace. Lists stay as long as they are. The reply itself is changed, since a copy of a long one takes time.
 */
export function dropNulls<Sent>(sent: Sent): Sent;
export function dropNulls(sent: {[name: string]: unknown}) {
  if (typeof sent !== 'object') return sent;
  for (const name in sent) {
    if (returned.has(name)) continue;
    if (sent[name] !== null) dropNulls(sent[name]);
    else if (!Array.isArray(sent) && !tellingNulls.has(name)) delete sent[name];
  }
  return sent;
}

/** Whether a hotspot's log-in page or a gateway's notice came in place of the answer, whatever the status says. */
export function isWebPage({data, headers}: {data: unknown; headers: {[name: string]: unknown}}) {
  if (typeof data !== 'string') return false;
  const text = data.replace(/<!--[^]*?-->/g, '').trimStart();
  if (/^(<\?xml[^>]*>\s*)?<(!doctype\s+html|html|head|body)\b/i.test(text)) return true;
  // Some servers call every text HTML.
  return String(headers['content-type']).includes('html') && /<[a-z!/]/i.test(text);
}
