const escapeHtml = value => String(value).replace(/[&<>"]/g, character => `&#${character.charCodeAt(0)};`);
const hasValue = ([, value]) => value !== undefined && value !== null && value !== '' && value !== false;

/** Creates an HTML or SVG element. Attributes without a value are left out. `content` must already be escaped. */
function createElement(name, attributes, content = '') {
  const attributeTexts = Object.entries(attributes)
    .filter(hasValue)
    .map(([key, value]) => ` ${key}="${escapeHtml(value)}"`);
  return `<${name}${attributeTexts.join('')}>${content}</${name}>`;
}

/** Converts an object with CSS properties to the value of a `style` attribute. */
const toCss = styles =>
  Object.entries(styles)
    .filter(hasValue)
    .map(([name, value]) => `${name}:${value}`)
    .join(';');

/** Converts a native color, such as 0xff336699, to CSS. Strings are returned unchanged. */
function toCssColor(color, opacity = 1) {
  if (typeof color === 'string') return color;
  if (typeof color !== 'number') return undefined;
  const [alpha, red, green, blue] = [24, 16, 8, 0].map(shift => (color >>> shift) & 255);
  return `rgba(${red},${green},${blue},${((opacity * alpha) / 255).toFixed(3)})`;
}

module.exports = {createElement, escapeHtml, toCss, toCssColor};
