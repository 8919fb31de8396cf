import type {EnvironmentName} from '@/constants/environments';

/** Returns whether the URL is a tester link, which can select another environment. */
export const isSteerableBuild = (
  {protocol, hostname}: {protocol: string; hostname: string},
  prefix: string,
) => `${protocol}//${hostname}`.toLowerCase() === prefix.toLowerCase();

export const isValidEnv = (
  name: string | null | undefined,
  environments: {[environment in EnvironmentName]?: unknown} = {},
): name is EnvironmentName => Boolean(name) && Object.hasOwn(environments, name ?? '');

/** Returns the query parameters of a URL, or undefined if it has none. */
export function parseURLParams(url: string): Record<string, string> | undefined {
  const query = url.split('?')[1];
  return query ? Object.fromEntries(new URLSearchParams(query)) : undefined;
}

/** Returns the text unchanged if its encoding is invalid. */
function decodeParameter(text: string) {
  try {
    return decodeURIComponent(text.replace(/\+/g, ' '));
  } catch {
    return text;
  }
}

/**
 * Splits a URL into its parts. Returns undefined if the text isn't a URL.
 *
 * Doesn't use the built-in `URL`, because JavaScript engines parse custom schemes differently. On iOS and Android, it
 * also drops the whole query if one character is encoded incorrectly.
 */
export function parseUrl(url: string) {
  const parts = /^([a-z][a-z\d+.-]*):(?:\/\/([^/?#]*))?([^?#]*)\??([^#]*)/i.exec(url);
  if (!parts) return undefined;

  const [, prefix = '', authority = '', path = '', query = ''] = parts;
  const scheme = prefix.toLowerCase();
  const defaultPort = scheme === 'https' ? /:443$/ : /:80$/;
  /** Includes the port, unless it's the default one. */
  const host = authority.replace(/^.*@/, '').replace(defaultPort, '').toLowerCase();
  const parameters: {[name: string]: string | undefined} = Object.fromEntries(
    query.split('&').map(pair => {
      const [name = '', ...value] = pair.split('=');
      return [decodeParameter(name), decodeParameter(value.join('='))];
    }),
  );
  return {scheme, host, origin: `${scheme}://${host}`, path, query, parameters};
}
