/** Returns an SVG tag as markup for web pages. Leaves out attributes whose value is undefined. */
export const formatSvgTag = (name: string, attributes: object, end = '>') =>
  `<${name}${Object.entries(attributes)
    .filter(([, value]) => value !== undefined)
    .map(([key, value]) => ` ${key}="${value}"`)
    .join('')}${end}\n`;
