/** One element as text, for web pages. Attributes without a value are left out. */
export const formatSvgTag = (name: string, attributes: object, end = '>') =>
  `<${name}${Object.entries(attributes)
    .filter(([, value]) => value !== undefined)
    .map(([key, value]) => ` ${key}="${value}"`)
    .join('')}${end}\n`;
