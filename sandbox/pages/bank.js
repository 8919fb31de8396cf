/* The bank and Venmo provider's widget: PNM.init(options), then PNM.launch('ach' or 'venmo'). It tells
   options.callback what the player did. */
(() => {
  const {origin} = new URL(document.currentScript.src);
  let options = {};

  const style =
    'position:fixed;inset:0;display:flex;flex-direction:column;gap:12px;justify-content:center;padding:24px;' +
    'background:#0b0f14;color:#e2e8f0;font:17px/1.5 system-ui,sans-serif;text-align:center';
  const buttonStyle = 'padding:14px;border:0;border-radius:10px;font:inherit;font-weight:700;cursor:pointer;';

  async function finish(method) {
    const {action} = options.actions[method];
    const reply = await fetch(`${origin}/providers/bank/${encodeURIComponent(options.order_token)}`, {
      method: 'POST',
      headers: {'Content-Type': 'application/json'},
      body: JSON.stringify({action, method}),
    }).catch(() => ({ok: false}));
    options.callback(reply.ok ? {status: 'complete', ...(await reply.json())} : {status: 'error'});
  }

  window.PNM = {
    init: given => {
      options = given;
    },
    launch: method => {
      const isVenmo = method === 'venmo';
      const widget = document.createElement('section');
      widget.style.cssText = style;
      const title = document.createElement('h1');
      title.textContent = isVenmo ? 'Pay with Venmo' : 'Your bank account';
      title.style.cssText = 'margin:0 0 12px;font-size:24px';
      const button = (text, colors, press) => {
        const element = document.createElement('button');
        element.textContent = text;
        element.style.cssText = buttonStyle + colors;
        element.onclick = () => {
          widget.remove();
          press();
        };
        return element;
      };
      const quiet = 'background:#273241;color:#e2e8f0';
      // Venmo has its own app, and banks take passwords in browsers only: clients open both outside.
      const metadata = {url: `${origin}/providers/bank-log-in?return=${options.mx_oauth_redirect_url}`};
      const link = document.createElement('a');
      link.textContent = isVenmo ? 'Open Venmo' : 'Log in at another bank';
      link.href = isVenmo
        ? 'https://venmo.example/approve'
        : `mx://oauthRequested?metadata=${encodeURIComponent(JSON.stringify(metadata))}`;
      link.style.cssText = `${buttonStyle}${quiet};text-decoration:none`;
      // Clients hide this one, and have a way out of their own.
      const close = button('Close', quiet, () => options.callback({status: 'exit'}));
      close.id = 'pnm_close';
      widget.append(
        title,
        button(
          isVenmo ? 'Continue as @you' : 'First Sandbox Bank ••6789',
          'background:#4ade80;color:#052e16',
          () => finish(method),
        ),
        link,
        button('Let it fail', quiet, () => options.callback({status: 'error'})),
        button('Leave', quiet, () => options.callback({status: 'exit'})),
        close,
      );
      document.body.append(widget);
    },
  };
})();
