/**
 * Returns whether the response is an HTML page instead of data, such as the login page of a public Wi-Fi network or a
 * gateway's error page. These pages can have any status code.
 */
export function isHtmlResponse({data, headers}: {data: unknown; headers: {[name: string]: unknown}}) {
  if (typeof data !== 'string') return false;
  const text = data.replace(/<!--[^]*?-->/g, '').trimStart();
  if (/^(<\?xml[^>]*>\s*)?<(!doctype\s+html|html|head|body)\b/i.test(text)) return true;
  // The header alone isn't enough, because some servers label plain text as HTML.
  return String(headers['content-type']).includes('html') && /<[a-z!/]/i.test(text);
}
