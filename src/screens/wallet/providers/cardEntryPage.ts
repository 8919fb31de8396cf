/*
 * Builds a complete HTML document as one string: stylesheet, form markup, and a script that starts
 * as soon as the page is parsed. Theme values and translations are inserted while the string is
 * built, so a later change to them needs a new page. The markup, the settings object and
 * `cardEntryScript` are tied together by element ids and field names, which must be changed in all
 * three places at once.
 */
import {t} from '@/i18n';
import {COLORS, scaledWidth, wp} from '@/theme';
import {escapeHtml, toScriptLiteral} from '@/utils';

import {styles} from './cardEntryPage.styles';
import {cardEntryScript} from './cardEntryScript';

/**
 * The strings are inserted as markup, not as URLs or text, so each must be a complete HTML
 * fragment.
 */
export type CardEntryIcons = {
  info: string;
  warning: string;
  /** Logos by brand name without spaces, such as `AmericanExpress`. */
  brands: {[brand: string]: string};
};

type CardPageOptions = {
  /** API key for the payment provider's card fields. */
  key: string;
  /**
   * Reaches the provider's setup call inside `options`, whereas `key` is passed to it as a
   * separate argument.
   */
  environment: string;
  /** URL of the provider's script. */
  script: string;
  /** URL of the stylesheet that loads the fonts. */
  fonts: string;
  icons: CardEntryIcons;
};

/**
 * For unscaled design sizes only. Values from `styles` have already been through `scaledWidth`, so
 * the stylesheet appends `px` to them directly; using this function there would scale them twice.
 */
const px = (size: number) => `${scaledWidth(size)}px`;
/**
 * Used both in the page's own CSS and in the provider's `style` option, so text looks the same in
 * both kinds of field. The keys are CSS property names because nothing converts them from camel
 * case.
 */
const fieldTextStyle = {'font-size': px(16), 'line-height': px(22), color: COLORS.PRIMARY_TEXT};
/**
 * Turns `{'font-size': '16px', color: 'red'}` into `font-size: 16px; color: red`. There is no
 * trailing semicolon, so the template must add one if another declaration follows.
 */
const toCssDeclarations = (style: object) =>
  Object.entries(style)
    .map(([name, value]) => `${name}: ${value}`)
    .join('; ');

/**
 * With a width of `0px` the shadow is invisible, which is how the base edition gets fields without
 * a border. `.field.error` replaces the whole shadow with a 2px one, whatever the edition's width.
 */
const createBorder = (width: string, color: string) => `box-shadow: inset 0 0 0 ${width} ${color}`;

// Uses inset shadows as borders, so the text doesn't move when an invalid field gets a thicker border.
const createStylesheet = () => `
  [hidden] {display: none !important}
  * {box-sizing: border-box; -webkit-tap-highlight-color: transparent}
  body {margin: 0; background: ${styles.container.backgroundColor}; color: ${COLORS.PRIMARY_TEXT};
    font-family: ${styles.body.fontFamily}; -webkit-text-size-adjust: 100%}
  #cardBox {padding: 0 ${px(32)}}
  form {display: grid; gap: ${px(16)}}
  label {display: block; margin-bottom: ${px(8)}; color: ${COLORS.SECONDARY_TEXT};
    font-size: ${px(12)}; line-height: ${px(14)}; font-weight: 700}
  .row {display: flex; align-items: flex-end; gap: ${px(12)}}
  .field {display: flex; align-items: center; width: 100%; height: ${px(44)}; padding: 0 ${px(12)}; border: 0;
    outline: 0; font-family: inherit; ${toCssDeclarations(fieldTextStyle)};
    background: ${styles.formControl.backgroundColor}; border-radius: ${styles.form.borderRadius}px;
    ${createBorder(`${styles.form.borderWidth}px`, styles.formControl.borderColor)}}
  .field.error {color: ${COLORS.ERROR_ON_DARK}; ${createBorder('2px', COLORS.ERROR)}}
  .hosted {flex: 1; min-width: 0; height: 100%; font-family: inherit}
  .brand {flex: none; display: flex; margin-left: ${px(8)}}
  #cardError {display: flex; align-items: center; gap: ${px(6)}; margin: ${px(8)} 0 0;
    color: ${COLORS.ERROR_ON_DARK}; font-size: ${px(14)}; line-height: ${px(16)}}
  #cvvInfo {display: flex; align-items: center; height: ${px(44)}; padding: 0 ${px(8)}; margin-left: ${px(-12)};
    border: 0; background: none}
  #cvvInfo:active {opacity: .5}
  #unavailable {margin: 0; padding: ${px(24)} 0; text-align: center; ${toCssDeclarations(fieldTextStyle)}}
  .waiting .hosted {animation: wait 1s ease-in-out infinite alternate; background: ${COLORS.SECONDARY_TEXT};
    height: ${px(10)}; border-radius: ${px(5)}}
  @keyframes wait {from {opacity: .15} to {opacity: .4}}`;

/**
 * Returns the HTML of the form for a new card. The payment provider hosts the fields for the number, expiry date, and
 * security code, so neither this page nor the app can read them.
 */
export function createCardEntryPage({key, environment, script, fonts, icons}: CardPageOptions) {
  // Escapes the translations because they are inserted between HTML tags, where a character such
  // as `<` would otherwise start a tag.
  const getText = (name: 'name' | 'number' | 'expiryDate' | 'cvv' | 'zipCode' | 'cardError') =>
    escapeHtml(t(`wallet.creditCardInput.${name}`));
  // Passed as the argument of `cardEntryScript`, which loads `script` and then hands `key` and
  // `options` to the provider's setup call. Each selector must match an element id in the markup
  // below, and the names under `fields` must match the keys of `providerFields` in the script.
  const settings = {
    key,
    script,
    options: {
      environment,
      fields: {
        cardNumber: {selector: '#cardNumber', placeholder: ''},
        expiryDate: {selector: '#expiryDate', placeholder: '     /     '},
        cvv: {selector: '#cardCVV', placeholder: ''},
      },
      style: {input: fieldTextStyle},
    },
  };
  // All logos are in the page from the start, but hidden. The script shows the one whose
  // `data-brand` equals the detected brand without spaces, so "American Express" matches
  // `AmericanExpress`, and a brand without a logo shows none. Hiding relies on the stylesheet's
  // `[hidden]` rule, because `.brand` sets `display: flex`.
  const brands = Object.entries(icons.brands)
    .map(([brand, icon]) => `<span class="brand" data-brand="${brand}" hidden>${icon}</span>`)
    .join('');

  // The script must come after the form, because it looks up the elements by id as soon as it
  // runs. The font stylesheet starts with `media="print"` and switches to `all` once loaded, so
  // slow fonts don't delay the first rendering. The `waiting` class animates placeholders in the
  // hosted fields until the provider's setup call has returned a result.
  return `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=${wp(100)}, initial-scale=1, maximum-scale=1, user-scalable=no">
<link rel="stylesheet" href="${escapeHtml(fonts)}" media="print" onload="this.media = 'all'">
<style>${createStylesheet()}</style>
</head>
<body>
<div id="cardBox" class="waiting">
  <form id="form" onsubmit="return false">
    <div>
      <label for="name">${getText('name')}</label>
      <input id="name" class="field" autocomplete="cc-name" enterkeyhint="next">
    </div>
    <div>
      <label id="numberLabel">${getText('number')}</label>
      <div class="field" role="group" aria-labelledby="numberLabel"><div id="cardNumber" class="hosted"></div>${brands}</div>
      <p id="cardError" role="alert" hidden>${icons.warning}${getText('cardError')}</p>
    </div>
    <div class="row">
      <div style="width: ${px(88)}">
        <label id="expiryLabel">${getText('expiryDate')}</label>
        <div class="field" role="group" aria-labelledby="expiryLabel"><div id="expiryDate" class="hosted"></div></div>
      </div>
      <div style="width: ${px(70)}">
        <label id="cvvLabel">${getText('cvv')}</label>
        <div class="field" role="group" aria-labelledby="cvvLabel"><div id="cardCVV" class="hosted"></div></div>
      </div>
      <button id="cvvInfo" type="button" aria-label="${escapeHtml(t('wallet.creditCardInput.cvvInfo.title'))}">${icons.info}</button>
    </div>
    <div style="width: ${px(101)}">
      <label for="zip">${getText('zipCode')}</label>
      <input id="zip" class="field" inputmode="numeric" autocomplete="postal-code" enterkeyhint="done">
    </div>
  </form>
  <p id="unavailable" hidden>${escapeHtml(t('wallet.creditCardInput.paySafeLoadFailure'))}</p>
</div>
</body>
<script>(${cardEntryScript})(${toScriptLiteral(settings)})</script>
</html>`;
}
