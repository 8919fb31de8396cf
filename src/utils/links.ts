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
