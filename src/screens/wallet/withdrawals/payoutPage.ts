/** Reports the height of the payout widget, or of the whole page if it has no widget. */
export const measureScript = `(() => {
  const widget = document.querySelector('div.widget-ui');
  const {scrollHeight} = widget || document.body;
  window.ReactNativeWebView.postMessage(JSON.stringify({type: 'HEIGHT', value: scrollHeight}));
})()`;

/** Fits the payout page to the width of the screen. Reports height changes, focused fields, and invalid links. */
export const payoutPageScript = `(() => {
  const viewport = document.createElement('meta');
  viewport.name = 'viewport';
  viewport.content = 'width=device-width, initial-scale=1, maximum-scale=1, user-scalable=yes';
  document.head.append(viewport);

  if (!window.ReactNativeWebView) return;
  const post = message => window.ReactNativeWebView.postMessage(JSON.stringify(message));
  addEventListener('focusin', ({target}) => {
    if (!target.matches('input, textarea')) return;
    post({type: 'FOCUS', value: target.getBoundingClientRect().top + window.scrollY});
  });

  ${measureScript};
  // Observes the height of the widget. Returns false if the page has rendered neither the widget nor an error yet.
  const observeContent = () => {
    const errors = [...document.querySelectorAll('p')].filter(p => p.textContent.includes('Invalid Link'));
    if (errors.length) post({type: 'ERROR', value: errors.length, error: 'INVALID LINK'});
    const widget = document.querySelector('div.widget-ui');
    if (widget) {
      new ResizeObserver(([entry]) =>
        post({type: 'HEIGHT', value: entry ? entry.contentRect.height : document.body.scrollHeight}),
      ).observe(widget);
    }
    return Boolean(widget || errors.length);
  };
  if (observeContent()) return;
  // iOS runs this script before client-rendered pages have any content, so wait for it.
  const renderObserver = new MutationObserver(() => {
    if (observeContent()) renderObserver.disconnect();
  });
  renderObserver.observe(document.body, {childList: true, subtree: true});
})()`;
