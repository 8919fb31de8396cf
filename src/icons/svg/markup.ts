/** Returns an SVG tag as markup for web pages. Omits undefined attributes. */
export const formatSvgTag = (name: string, attributes: object, end = '>') =>
  `<${name}${Object.entries(attributes)
    .filter(([, value]) => value !== undefined)
    .map(([key, value]) => ` ${key}="${value}"`)
    .join('')}${end}\n`;
