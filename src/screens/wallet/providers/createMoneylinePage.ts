import {productUrlScheme} from '@/constants/edition';
import {MoneylineStatus} from '@/constants/payments';
import {t} from '@/i18n';
import {COLORS} from '@/theme';
import {escapeHtml, toScriptLiteral} from '@/utils';

import type {BankMethod} from '../deposits/types';

type MoneylinePageOptions = {
  method: BankMethod;
  /** The provider's token for this deposit or withdrawal. */
  orderToken: string;
  /** `pay` makes a deposit. `tokenize` adds an account for a withdrawal. */
  action: 'pay' | 'tokenize';
  /** URL of the provider's script. */
  script?: string;
  /** Additional CSS for the provider's widget, from the remote configuration. */
  style: string;
};

/** Returns the HTML of a page that shows the provider's widget and forwards its events to the app. */
export function createMoneylinePage({method, orderToken, action, script = '', style}: MoneylinePageOptions) {
  const options = {
    order_token: orderToken,
    target: 'modal',
    show_header: false,
    auto_resize: true,
    mx_oauth_redirect_url: `${productUrlScheme}://moneyline`,
    language: 'en',
    actions: {venmo: {venmo: true, action}, ach: {ach: true, action}},
    hide_saved_payment_methods: false,
  };
  // Remove the `%%` around the support link, because this page can't open it.
  const errorMessage = t('errorMessaging.payments.default.content').replace(/%%/g, '');
  // Hide the widget's close button (`#pnm_close`), because the screen has its own.
  return `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>${style}</style>
<style>
  #pnm_close, [hidden] {display: none !important}
  #failure, #working {position: fixed; inset: 0; display: grid; place-content: center; margin: 0; padding: 32px;
    background: ${COLORS.BASE_BACKGROUND}; color: ${COLORS.PRIMARY_TEXT}; font: 16px/1.4 sans-serif; text-align: center}
  #failure {z-index: 1}
  #working::after {content: ''; width: 30px; height: 30px; border: 3px solid ${COLORS.BRAND_PRIMARY};
    border-top-color: transparent; border-radius: 50%; animation: turn 1s linear infinite}
  /* Hides the spinner as soon as the widget is added after it. */
  #working:not(:last-child) {display: none}
  @keyframes turn {to {rotate: 1turn}}
</style>
</head>
<body>
<p id="failure" hidden>${escapeHtml(errorMessage)}</p>
<script>
  const postEvent = event => window.ReactNativeWebView.postMessage(JSON.stringify(event));
  const postUsedEvent = () => postEvent({status: ${toScriptLiteral(MoneylineStatus.USED)}});
  // Tells the app that the player may be paying. Only clicks on controls can start a payment.
  addEventListener('click', ({target}) => {
    if (target.closest('a, button, input, label, [role=button]')) postUsedEvent();
  }, true);
  // Clicks inside an iframe don't reach this window, but they move the focus to the iframe.
  addEventListener('blur', () => {
    if (document.activeElement?.tagName === 'IFRAME') postUsedEvent();
  });
  const provider = document.createElement('script');
  provider.src = ${toScriptLiteral(script)};
  const failure = document.getElementById('failure');
  const showLoadError = details => {
    failure.hidden = false;
    alert(failure.textContent + details);
  };
  provider.onerror = () => showLoadError('');
  provider.onload = () => {
    try {
      PNM.init(Object.assign(${toScriptLiteral(options)}, {callback: postEvent}));
      PNM.launch(${toScriptLiteral(method)});
    } catch (error) {
      showLoadError('\\n\\n' + error);
    }
  };
  document.head.append(provider);
</script>
<div id="working" role="progressbar" aria-label="Loading"></div></body>
</html>`;
}
