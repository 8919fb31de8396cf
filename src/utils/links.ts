import type {EnvironmentName} from '@/constants/environments';

/** Whether the client was launched by a tester's link, which may name another environment. */
export const isSteerableBuild = (
  {protocol, hostname}: {protocol: string; hostname: string},
  prefix: string,
) => `${protocol}//${hostname}`.toLowerCase() === prefix.toLowerCase();

export const isValidEnv = (
  name: string | null | undefined,
  environments: {[known in EnvironmentName]?: unknown} = {},
): name is EnvironmentName => Boolean(name) && Object.hasOwn(environments, name ?? '');

/** The parameters of an address, or nothing when it has none. */
export function parseURLParams(url: string): Record<string, string> | undefined {
  const query = url.split('?')[1];
  return query ? Object.fromEntries(new URLSearchParams(query)) : undefined;
}

/** What was encoded wrongly stays as it is. */
function decode(text: string) {
  try {
    return decodeURIComponent(text.replace(/\+/g, ' '));
  } catch {
    return text;
  }
}

/**
 * The parts of an address, or nothing when it is none. Engines differ in what they make of addresses that belong to
 * apps, and the phones' one gives up on a whole query for one wrong letter.
 */
export function parseUrl(address: string) {
  const parts = /^([a-z][a-z\d+.-]*):(?:\/\/([^/?#]*))?([^?#]*)\??([^#]*)/i.exec(address);
  if (!parts) return undefined;
  const [, prefix = '', authority = '', path = '', query = ''] = parts;
  const scheme = prefix.toLowerCase();
  const host = authority
    .replace(/^.*@/, '')
    .replace(scheme === 'https' ? /:443$/ : /:80$/, '')
    .toLowerCase();
  const parameters: {[name: string]: string | undefined} = Object.fromEntries(
    query.split('&').map(pair => {
      const [name = '', ...value] = pair.split('=');
      return [decode(name), decode(value.join('='))];
    }),
  );
  // A port, where one is named, belongs to the host.
  return {scheme, host, origin: `${scheme}://${host}`, path, query, parameters};
}
