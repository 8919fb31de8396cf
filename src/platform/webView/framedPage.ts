/**
 * A script that lets a page in an `<iframe>` communicate with the app, as in a native web view. `WebView` adds the
 * script to HTML sources. Pages loaded from a URL must include it themselves.
 *
 * The page sends messages in the format `{webView: type, text}`, with these types:
 *
 * - message: `text` was sent with `ReactNativeWebView.postMessage`
 * - url: `text` is the URL of the page that has started loading
 * - link: the player has clicked a link to the URL `text`
 * - newWindow: the player has clicked a link that opens the URL `text` in a new window
 *
 * The app sends messages with the type `run`. Their `text` is a script to run in the page.
 */
export const framedPageScript = `(() => {
  if (parent === window) return;
  const send = (type, text) => parent.postMessage({webView: type, text: String(text)}, '*');
  window.ReactNativeWebView = {postMessage: text => send('message', text)};
  addEventListener('message', ({source, data}) => {
    if (source === parent && data && data.webView === 'run') (0, eval)(data.text);
  });
  send('url', location.href);

  addEventListener('click', event => {
    const link = event.target.closest('a[href]');
    if (!link || event.defaultPrevented || link.getAttribute('href').startsWith('#')) return;
    event.preventDefault();
    send(link.target === '_blank' ? 'newWindow' : 'link', link.href);
  });
})();`;
