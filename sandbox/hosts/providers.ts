/*
 * Answers requests for third-party services locally: scripts and fonts, the location check, and
 * the bank, PayPal and payout pages. The handlers keep no state of their own; they read and change
 * the `behavior`, `payments` and `accounts` objects passed as the second argument. In the PayPal
 * flow, the approval page links to the approve route, which approves the order and then redirects
 * to the client with the order's ID. The bank route approves and captures an order in a single
 * request, whereas the PayPal routes stop at approval.
 */
import {readFile} from 'node:fs/promises';
import {join} from 'node:path';

import {escapeHtml} from '@/utils/webPages';

import {createLocationToken, getStateFromToken} from '../location';
import {createHtmlPage} from '../pages/createHtmlPage';
import {ApiError} from '../apiError';
import {createHtmlResponse, createResponse, type Routes} from '../routing';
import {getRefundedAmount} from '../world/payments';

/**
 * Returns a handler instead of a response, so the script is read again on each request and an edit
 * shows up without a restart.
 */
const createScriptHandler = (name: string) => async () =>
  createResponse(200, await readFile(join(__dirname, '../pages', name), 'utf8'), {
    'content-type': 'text/javascript; charset=utf-8',
  });

/**
 * Amounts stay in cents until they are displayed: 123450 becomes "$1,234.50".
 */
const formatDollars = (cents: number) =>
  (cents / 100).toLocaleString('en-US', {style: 'currency', currency: 'USD'});

/**
 * `href` can contain query parameters of the request, so it's escaped. `text` is inserted as it
 * is, so pass only fixed strings.
 */
const renderButton = (href: string, text: string, isSecondary = false) =>
  `<a class="button${isSecondary ? ' quiet' : ''}" href="${escapeHtml(href)}">${text}</a>`;

/** Routes that simulate the location service and the payment providers' scripts and pages. */
export const providers: Routes = {
  'GET /providers/card-fields.js': createScriptHandler('cardFields.js'),
  'GET /providers/bank.js': createScriptHandler('bank.js'),

  /** Replaces the public font service that payment pages use in production. */
  'GET /providers/fonts.css': ({origin}) =>
    createResponse(
      200,
      [400, 700]
        .map(
          weight =>
            `@font-face {font-family: "Roboto Condensed"; font-weight: ${weight}; font-display: swap; src: url(${origin}/providers/fonts/${weight})}`,
        )
        .join('\n'),
      {'content-type': 'text/css'},
    ),
  'GET /providers/fonts/:weight': async ({params}) => {
    // Any weight other than 700 gets the regular face, so an unknown weight still yields a font.
    const face = params.weight === '700' ? '700Bold' : '400Regular';
    const file = `@expo-google-fonts/roboto-condensed/${face}/RobotoCondensed_${face}.ttf`;
    // `readFile` gets no encoding here, so the font stays a Buffer. Decoding it as text would
    // corrupt it.
    return createResponse(200, await readFile(require.resolve(file)), {'content-type': 'font/ttf'});
  },

  'POST /providers/location': ({body}, {behavior}) => {
    const {locationStatus: status, locationState, locationTokenLifetime} = behavior;
    // FAILURE is the only status that becomes an error response. The others, even a denial, are
    // reported in the body.
    if (status === 'FAILURE') throw new ApiError(500, 'core.500', 'The device cannot be located');
    // A denial is a finished check too, so it also comes with a token. For other statuses the
    // spread adds nothing and `jwt` is absent.
    const isCompleted = status === 'ALLOWED' || status === 'DENIED';
    // If the state is "NJ", a known token for "US,NJ" is sent back unchanged and keeps its expiry,
    // while one for "US,PA" is replaced.
    const isSameState = getStateFromToken(body?.known) === locationState;
    const jwt = isSameState ? body.known : createLocationToken(locationState, locationTokenLifetime);
    return {status, errors: [], ...(isCompleted && {jwt})};
  },

  /** The bank widget sends this request when the player confirms the payment. */
  'POST /providers/bank/:token': ({params, body}, {payments, accounts}) => {
    // Accepts the order ID with or without its prefix: "order-42" and "42" both give "42".
    const id = params.token!.replace(/^order-/, '');
    const {action, method} = body;
    // Tokenizing must return before the lines below, because it only builds an identifier and
    // leaves the order untouched.
    if (action === 'tokenize') return {payment_method: {payment_method_identifier: `${method}-${id}`}};
    // The player comes from the order, not from the request, so approval has to run first: it
    // returns the order whose `playerId` the capture needs.
    const player = accounts.find(payments.approveOrder(id).playerId)!;
    return {payment: {pnm_payment_identifier: `pnm-${payments.captureOrder(player, id, method).id}`}};
  },

  'GET /providers/bank-log-in': () =>
    createHtmlResponse(
      createHtmlPage('Another Sandbox Bank', '<p>You are logged in. Go back to finish your payment.</p>'),
    ),

  'GET /paypal/approval/:orderId': ({params, query}, {payments}) => {
    const order = payments.findOrder(params.orderId!);
    if (!order) {
      return createHtmlResponse(createHtmlPage('Order not found', '<p>Please go back and start again.</p>'));
    }
    const client = query.get('client') ?? '';
    // The client's address becomes a value inside another query string. Without encoding, an "&"
    // or "#" in it would cut it short.
    const approve = `/paypal/approval/${order.id}/approve?client=${encodeURIComponent(client)}`;
    return createHtmlResponse(
      createHtmlPage(
        'Confirm your payment',
        `<div class="card"><p>Zarn Dizezez</p><p class="amount">${formatDollars(order.amount)}</p></div>` +
          renderButton(approve, 'Pay now') +
          renderButton(`${client}/paypal/canceled`, 'Cancel and return', true) +
          renderButton(`${client}/paypal/error`, 'Let it fail', true),
      ),
    );
  },

  'GET /paypal/approval/:orderId/approve': ({params, query}, {payments}) => {
    // The order is approved before the client gets control back. The client receives the order's
    // ID as `token`; nothing is captured here.
    const {id} = payments.approveOrder(params.orderId!);
    return createResponse(302, undefined, {location: `${query.get('client')}/paypal/approved?token=${id}`});
  },

  'GET /paypal/:outcome': () =>
    createHtmlResponse(createHtmlPage('Taking you back', '<p>You can close this page.</p>')),

  'GET /providers/payout/:withdrawalId': ({params, query}, {payments}) => {
    const withdrawal = payments.withdrawals.find(({id}) => id === params.withdrawalId);
    const redirectUrl = query.get('redirectUrl');
    // An unknown ID leaves `withdrawal` undefined, which isn't "created" either, so it ends on the
    // same page as a withdrawal that has moved on. Below this check, both values are defined.
    if (withdrawal?.status !== 'created' || !redirectUrl) {
      return createHtmlResponse(createHtmlPage('Direct deposit', '<p>Invalid Link</p>'));
    }
    // What was already refunded isn't paid out: 5000 cents with 2000 refunded are shown as
    // "$30.00".
    const payout = withdrawal.amount - getRefundedAmount(withdrawal);
    // The content of the template element stays inert until the script appends it to the page
    // after 600 milliseconds. Both account buttons lead to `redirectUrl`, and the typed account
    // number isn't sent.
    return createHtmlResponse(
      createHtmlPage(
        'Direct deposit',
        `<style>h1 {display: none} main {padding-top: 0; padding-bottom: 20px}</style>
        <template><div class="widget-ui"><h2>Where should ${formatDollars(payout)} go?</h2>
          <div class="card"><p><b>First Sandbox Bank</b><br>Checking ••6789</p></div>
          ${renderButton(redirectUrl, 'Use this account')}
          <details><summary class="button quiet">Another account</summary>
            <div class="card"><label>Account number <input inputmode="numeric"></label></div>
            ${renderButton(redirectUrl, 'Use the other account')}
          </details></div></template>
        <script>
          const {content, parentNode} = document.querySelector('template');
          setTimeout(() => parentNode.append(content), 600);
        </script>`,
      ),
    );
  },

  'GET /providers/payout-saved': () =>
    createHtmlResponse(createHtmlPage('Account saved', '<p>Taking you back …</p>')),
};
