/** Tells how high the page's content is: the payout widget, or all there is where it has none. */
export const measureScript = `(() => {
  const widget = document.querySelector('div.widget-ui');
  const {scrollHeight} = widget || document.body;
  window.ReactNativeWebView.postMessage(JSON.stringify({type: 'HEIGHT', value: scrollHeight}));
})()`;

/** Fits the payout page into the client's own, and tells when it grows, is typed into or is of no use. */
export const payoutPageScript = `(() => {
  const viewport = document.createElement('meta');
  viewport.name = 'viewport';
  viewport.content = 'width=device-width, initial-scale=1, maximum-scale=1, user-scalable=yes';
  document.head.append(viewport);

  if (!window.ReactNativeWebView) return;
  const tell = message => window.ReactNativeWebView.postMessage(JSON.stringify(message));
  addEventListener('focusin', ({target}) => {
    if (!target.matches('input, textarea')) return;
    tell({type: 'FOCUS', value: target.getBoundingClientRect().top + window.scrollY});
  });

  ${measureScript};
  const follow = () => {
    const faults = [...document.querySelectorAll('p')].filter(p => p.textContent.includes('Invalid Link'));
    if (faults.length) tell({type: 'ERROR', value: faults.length, error: 'INVALID LINK'});
    const widget = document.querySelector('div.widget-ui');
    if (widget) {
      new ResizeObserver(([entry]) =>
        tell({type: 'HEIGHT', value: entry ? entry.contentRect.height : document.body.scrollHeight}),
      ).observe(widget);
    }
    return widget || faults.length;
  };
  // iPhones run this before a page that draws itself by scripts has anything to show.
  const drawing = new MutationObserver(() => follow() && drawing.disconnect());
  if (!follow()) drawing.observe(document.body, {childList: true, subtree: true});
})()`;
