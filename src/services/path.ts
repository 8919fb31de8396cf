/** Double-encodes the dots in `.` and `..`, because URL parsers treat `%2E%2E` like `..`. */
const encodeSegment = (value: string) =>
  /^\.\.?$/.test(value) ? value.replaceAll('.', '%252E') : encodeURIComponent(value);

/** Builds a URL path. Encodes the values, because an ID like `../x` in a malicious link could change the endpoint. */
export const path = (texts: TemplateStringsArray, ...values: string[]) =>
  String.raw({raw: texts}, ...values.map(encodeSegment));
