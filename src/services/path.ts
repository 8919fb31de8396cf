/** A dot segment would be resolved away, even with its dots encoded once. */
const encodeSegment = (value: string) =>
  /^\.\.?$/.test(value) ? value.replaceAll('.', '%252E') : encodeURIComponent(value);

/** Builds a path in which each value is one segment: some come from links, push messages and web pages. */
export const path = (texts: TemplateStringsArray, ...values: string[]) =>
  String.raw({raw: texts}, ...values.map(encodeSegment));
