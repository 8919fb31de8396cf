/** Here null says something that a missing member doesn't: none left, or no limit. */
const tellingNulls = new Set(['attemptsRemaining', 'limit', 'entryFeeLimit', 'weeklyEntriesLimit']);

/**
 * What a server sent, without the members that it has no value for: some servers leave those out, others write null,
 * which no default would replace. Lists stay as long as they are.
 */
export function withoutNulls<T>(sent: T): T;
export function withoutNulls(sent: unknown): unknown {
  if (Array.isArray(sent)) return sent.map(element => withoutNulls(element));
  if (typeof sent !== 'object' || sent === null) return sent;
  return Object.fromEntries(
    Object.entries(sent)
      .filter(([name, value]) => value !== null || tellingNulls.has(name))
      .map(([name, value]) => [name, withoutNulls(value)]),
  );
}

/** Whether a hotspot's log-in page or a gateway's notice came in place of the answer, whatever the status says. */
export function isWebPage({data, headers}: {data: unknown; headers: {[name: string]: unknown}}) {
  if (typeof data !== 'string') return false;
  const text = data.replace(/<!--[^]*?-->/g, '').trimStart();
  if (/^(<\?xml[^>]*>\s*)?<(!doctype\s+html|html|head|body)\b/i.test(text)) return true;
  // Some servers call every text HTML.
  return String(headers['content-type']).includes('html') && /<[a-z!/]/i.test(text);
}
