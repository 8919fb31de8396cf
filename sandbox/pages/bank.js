/* Simulates the payment provider's widget for banks and Venmo. Pages call PNM.init(options), then PNM.launch('ach') or
   PNM.launch('venmo'). The widget reports the result to options.callback. */
(() => {
  // The browser sets currentScript only while the script first runs, so the origin must be read
  // here and not in a later click. Requests then go to the server that delivered the script, even
  // if the page has another origin.
  const {origin} = new URL(document.currentScript.src);
  let options = {};

  const style =
    'position:fixed;inset:0;display:flex;flex-direction:column;gap:12px;justify-content:center;padding:24px;' +
    'background:#0b0f14;color:#e2e8f0;font:17px/1.5 system-ui,sans-serif;text-align:center';
  const buttonStyle = 'padding:14px;border:0;border-radius:10px;font:inherit;font-weight:700;cursor:pointer;';

  // Needs the options from init: the order token goes into the URL, and the method selects the
  // action to send. A failed connection is turned into a response that isn't ok, so it reports an
  // error just like a rejected payment.
  async function confirmPayment(method) {
    const {action} = options.actions[method];
    const response = await fetch(`${origin}/providers/bank/${encodeURIComponent(options.order_token)}`, {
      method: 'POST',
      headers: {'Content-Type': 'application/json'},
      body: JSON.stringify({action, method}),
    }).catch(() => ({ok: false}));
    // The server's fields are spread next to the status, which is how the page receives the
    // payment and its ID.
    if (response.ok) options.callback({status: 'complete', ...(await response.json())});
    else options.callback({status: 'error'});
  }

  window.PNM = {
    init: newOptions => {
      options = newOptions;
    },
    launch: method => {
      const isVenmo = method === 'venmo';
      const widget = document.createElement('section');
      widget.style.cssText = style;
      const title = document.createElement('h1');
      title.textContent = isVenmo ? 'Pay with Venmo' : 'Your bank account';
      title.style.cssText = 'margin:0 0 12px;font-size:24px';
      // Removes the widget before acting, so a button can't be pressed twice and the page is
      // visible again when the callback runs.
      const createButton = (text, colors, onPress) => {
        const element = document.createElement('button');
        element.textContent = text;
        element.style.cssText = buttonStyle + colors;
        element.onclick = () => {
          widget.remove();
          onPress();
        };
        return element;
      };
      const secondaryColors = 'background:#273241;color:#e2e8f0';
      // The app opens both URLs outside of the web view: Venmo in its own app, and other banks in the browser.
      const metadata = {url: `${origin}/providers/bank-log-in?return=${options.mx_oauth_redirect_url}`};
      // Unlike the buttons, this link neither removes the widget nor calls the callback. Encoding
      // the metadata keeps its own URL and query inside a single parameter.
      const link = document.createElement('a');
      link.textContent = isVenmo ? 'Open Venmo' : 'Log in at another bank';
      link.href = isVenmo
        ? 'https://venmo.example/approve'
        : `mx://oauthRequested?metadata=${encodeURIComponent(JSON.stringify(metadata))}`;
      link.style.cssText = `${buttonStyle}${secondaryColors};text-decoration:none`;
      // The app hides this button and shows its own.
      const closeButton = createButton('Close', secondaryColors, () => options.callback({status: 'exit'}));
      // The app needs this ID to find the button.
      closeButton.id = 'pnm_close';
      widget.append(
        title,
        createButton(
          isVenmo ? 'Continue as @you' : 'First Sandbox Bank ••6789',
          'background:#4ade80;color:#052e16',
          () => confirmPayment(method),
        ),
        link,
        createButton('Let it fail', secondaryColors, () => options.callback({status: 'error'})),
        createButton('Leave', secondaryColors, () => options.callback({status: 'exit'})),
        closeButton,
      );
      document.body.append(widget);
    },
  };
})();
