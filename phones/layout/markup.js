const escape = value => String(value).replace(/[&<>"]/g, letter => `&#${letter.charCodeAt(0)};`);
const isSaid = ([, value]) => value !== undefined && value !== null && value !== '' && value !== false;

const markup = (name, attributes, inside = '') => {
  const given = Object.entries(attributes).filter(isSaid);
  return `<${name}${given.map(([key, value]) => ` ${key}="${escape(value)}"`).join('')}>${inside}</${name}>`;
};
markup.text = escape;

const css = styles =>
  Object.entries(styles)
    .filter(isSaid)
    .map(pair => pair.join(':'))
    .join(';');

/** Native views get colours as numbers. */
function toCssColor(value, opacity = 1) {
  if (typeof value !== 'number') return typeof value === 'string' ? value : undefined;
  const [alpha, red, green, blue] = [24, 16, 8, 0].map(shift => (value >>> shift) & 255);
  return `rgba(${red},${green},${blue},${((opacity * alpha) / 255).toFixed(3)})`;
}

module.exports = {markup, css, toCssColor};
