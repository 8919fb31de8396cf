import {productUrlScheme} from '@/constants/edition';
import {MoneylineStatus} from '@/constants/payments';
import {t} from '@/i18n';
import {COLORS} from '@/theme';
import {escapeHtml, toScriptLiteral} from '@/utils';

import type {BankMethod} from '../deposits/types';

type Order = {
  method: BankMethod;
  /** The provider knows the payment, or the withdrawal, by it. */
  orderToken: string;
  action: 'pay' | 'tokenize';
  /** Address of the provider's script. */
  script?: string;
  /** Rules of the operators' own for the provider's markup. */
  style: string;
};

/** The page around the provider's widget for bank accounts and Venmo. It hands on what the widget tells. */
export function createMoneylinePage({method, orderToken, action, script = '', style}: Order) {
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
  // A page has no links to support.
  const apology = t('errorMessaging.payments.default.content').replace(/%%/g, '');
  // The screen has its own way out, so the widget's is hidden, whenever it appears.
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
  /* The widget comes after it, and is gone while it waits for an answer. */
  #working:not(:last-child) {display: none}
  @keyframes turn {to {rotate: 1turn}}
</style>
</head>
<body>
<p id="failure" hidden>${escapeHtml(apology)}</p>
<script>
  const tell = event => window.ReactNativeWebView.postMessage(JSON.stringify(event));
  const tellUse = () => tell({status: ${toScriptLiteral(MoneylineStatus.USED)}});
  // Who only looks, or touches a heading, pays nothing.
  addEventListener('click', ({target}) => target.closest('a, button, input, label, [role=button]') && tellUse(), true);
  // A window loses the focus to a frame that is pressed, and then sees nothing of what is pressed in it.
  addEventListener('blur', () => document.activeElement?.tagName === 'IFRAME' && tellUse());
  const provider = document.createElement('script');
  provider.src = ${toScriptLiteral(script)};
  const failure = document.getElementById('failure');
  const fail = detail => {
    failure.hidden = false;
    alert(failure.textContent + detail);
  };
  provider.onerror = () => fail('');
  provider.onload = () => {
    try {
      PNM.init(Object.assign(${toScriptLiteral(options)}, {callback: tell}));
      PNM.launch(${toScriptLiteral(method)});
    } catch (cause) {
      fail('\\n\\n' + cause);
    }
  };
  document.head.append(provider);
</script>
<div id="working" role="progressbar" aria-label="Loading"></div></body>
</html>`;
}
