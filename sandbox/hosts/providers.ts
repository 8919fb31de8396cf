import {readFile} from 'node:fs/promises';
import {join} from 'node:path';

import {toMarkup} from '@/utils/webPages';

import {locatedIn, placeOf} from '../location';
import {layout} from '../pages/layout';
import {Refusal} from '../refusal';
import {page, reply, type Routes} from '../routing';
import {refundedOf} from '../world/payments';

const script = (name: string) => async () =>
  reply(200, await readFile(join(__dirname, '../pages', name), 'utf8'), {
    'content-type': 'text/javascript; charset=utf-8',
  });

const dollars = (cents: number) =>
  (cents / 100).toLocaleString('en-US', {style: 'currency', currency: 'USD'});

const link = (href: string, text: string, isQuiet = false) =>
  `<a class="button${isQuiet ? ' quiet' : ''}" href="${toMarkup(href)}">${text}</a>`;

/** Buttons and pages of the payment providers, for players who are on their own with them. */
export const providers: Routes = {
  'GET /providers/card-fields.js': script('cardFields.js'),
  'GET /providers/bank.js': script('bank.js'),

  /** Players' pages get them from a public host. */
  'GET /providers/fonts.css': ({origin}) =>
    reply(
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
    const face = params.weight === '700' ? '700Bold' : '400Regular';
    const file = `@expo-google-fonts/roboto-condensed/${face}/RobotoCondensed_${face}.ttf`;
    return reply(200, await readFile(require.resolve(file)), {'content-type': 'font/ttf'});
  },

  'POST /providers/location': ({body}, {behaviour}) => {
    const {locationStatus: status, locationState, locationLength} = behaviour;
    if (status === 'FAILURE') throw new Refusal(500, 'core.500', 'The device cannot be located');
    const isDecided = status === 'ALLOWED' || status === 'DENIED';
    const isKnown = placeOf(body?.known) === locationState;
    const jwt = isKnown ? body.known : locatedIn(locationState, locationLength);
    return {status, errors: [], ...(isDecided && {jwt})};
  },

  /** The widget's own way to say that the player has agreed. */
  'POST /providers/bank/:token': ({params, body}, {payments, accounts}) => {
    const id = params.token!.replace(/^order-/, '');
    const {action, method} = body;
    if (action === 'tokenize') return {payment_method: {payment_method_identifier: `${method}-${id}`}};
    const player = accounts.find(payments.approve(id).playerId)!;
    return {payment: {pnm_payment_identifier: `pnm-${payments.capture(player, id, method).id}`}};
  },

  'GET /providers/bank-log-in': () =>
    page(layout('Another Sandbox Bank', '<p>You are logged in. Go back to finish your payment.</p>')),

  'GET /paypal/approval/:orderId': ({params, query}, {payments}) => {
    const order = payments.findOrder(params.orderId!);
    if (!order) return page(layout('Order not found', '<p>Please go back and start again.</p>'));
    const client = query.get('client') ?? '';
    const approve = `/paypal/approval/${order.id}/approve?client=${encodeURIComponent(client)}`;
    return page(
      layout(
        'Confirm your payment',
        `<div class="card"><p>Zarn Dizezez</p><p class="amount">${dollars(order.amount)}</p></div>` +
          link(approve, 'Pay now') +
          link(`${client}/paypal/canceled`, 'Cancel and return', true) +
          link(`${client}/paypal/error`, 'Let it fail', true),
      ),
    );
  },

  'GET /paypal/approval/:orderId/approve': ({params, query}, {payments}) => {
    const {id} = payments.approve(params.orderId!);
    return reply(302, undefined, {location: `${query.get('client')}/paypal/approved?token=${id}`});
  },

  'GET /paypal/:outcome': () => page(layout('Taking you back', '<p>You can close this page.</p>')),

  'GET /providers/payout/:withdrawalId': ({params, query}, {payments}) => {
    const withdrawal = payments.withdrawals.find(({id}) => id === params.withdrawalId);
    const redirectUrl = query.get('redirectUrl');
    if (withdrawal?.status !== 'created' || !redirectUrl) {
      return page(layout('Direct deposit', '<p>Invalid Link</p>'));
    }
    const payout = withdrawal.amount - refundedOf(withdrawal);
    return page(
      layout(
        'Direct deposit',
        `<style>h1 {display: none} main {padding-top: 0; padding-bottom: 20px}</style>
        <template><div class="widget-ui"><h2>Where should ${dollars(payout)} go?</h2>
          <div class="card"><p><b>First Sandbox Bank</b><br>Checking ••6789</p></div>
          ${link(redirectUrl, 'Use this account')}
          <details><summary class="button quiet">Another account</summary>
            <div class="card"><label>Account number <input inputmode="numeric"></label></div>
            ${link(redirectUrl, 'Use the other account')}
          </details></div></template>
        <script>
          const {content, parentNode} = document.querySelector('template');
          setTimeout(() => parentNode.append(content), 600);
        </script>`,
      ),
    );
  },

  'GET /providers/payout-saved': () => page(layout('Account saved', '<p>Taking you back …</p>')),
};
