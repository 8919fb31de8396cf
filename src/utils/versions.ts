const isVersion = (text: string) => /^\d+(\.\d+)*$/.test(text);

/**
 * Whether the client is older than the configuration demands. Versions with at most one point are decimal
 * numbers, so 1.10 is below 1.9; any others are compared part by part. What is no version locks nobody out.
 */
export function isVersionLower(installed: string, minimum: string | number) {
  const versions = [installed, String(minimum)].map(version => version.trim());
  if (!versions.every(isVersion)) return false;

  const [own = [], demanded = []] = versions.map(version => version.split('.').map(Number));
  if (own.length <= 2 && demanded.length <= 2) return Number(versions[0]) < Number(versions[1]);

  const places = Array.from({length: Math.max(own.length, demanded.length)}, (_, place) => place);
  const differing = places.find(place => (own[place] ?? 0) !== (demanded[place] ?? 0));
  return differing !== undefined && (own[differing] ?? 0) < (demanded[differing] ?? 0);
}
