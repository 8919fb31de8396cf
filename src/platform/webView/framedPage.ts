/**
 * Makes a page in a browser's frame answer like one in a phone's web view. Pages given as text get it by themselves,
 * others must bring it along: a browser tells nothing of what happens in a frame of another origin.
 */
export const framedPageScript = `(() => {
  if (parent === window) return;
  const tell = (kind, text) => parent.postMessage({webView: kind, text: String(text)}, '*');
  window.ReactNativeWebView = {postMessage: text => tell('message', text)};
  addEventListener('message', ({source, data}) => {
    if (source === parent && data && data.webView === 'run') (0, eval)(data.text);
  });
  tell('address', location.href);

  addEventListener('click', event => {
    const link = event.target.closest('a[href]');
    if (!link || event.defaultPrevented || link.getAttribute('href').startsWith('#')) return;
    event.preventDefault();
    tell(link.target === '_blank' ? 'opens' : 'follows', link.href);
  });
})();`;
