const isVersion = (text: string) => /^\d+(\.\d+)*$/.test(text);

/**
 * Returns whether the installed version is lower than the minimum version. Versions with at most one dot are decimal
 * numbers, so 1.10 is lower than 1.9. Returns false for invalid versions so that players aren't locked out.
 */
export function isVersionLower(installed: string, minimum: string | number) {
  const installedVersion = installed.trim();
  const minimumVersion = String(minimum).trim();
  if (!isVersion(installedVersion) || !isVersion(minimumVersion)) return false;

  const installedParts = installedVersion.split('.').map(Number);
  const minimumParts = minimumVersion.split('.').map(Number);
  const partCount = Math.max(installedParts.length, minimumParts.length);
  if (partCount <= 2) return Number(installedVersion) < Number(minimumVersion);

  for (let index = 0; index < partCount; index += 1) {
    const installedPart = installedParts[index] ?? 0;
    const minimumPart = minimumParts[index] ?? 0;
    if (installedPart !== minimumPart) return installedPart < minimumPart;
  }
  return false;
}
