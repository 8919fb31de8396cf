/** Encodes the dots of `.` and `..` twice, because URL parsers also resolve these segments if they're encoded once. */
const encodeSegment = (value: string) =>
  /^\.\.?$/.test(value) ? value.replaceAll('.', '%252E') : encodeURIComponent(value);

/** Builds a URL path. Encodes each value as one segment, because some values come from links and push messages. */
export const path = (texts: TemplateStringsArray, ...values: string[]) =>
  String.raw({raw: texts}, ...values.map(encodeSegment));
