import {storageService} from '@/platform/storage';

/** Size in characters. AsyncStorage is limited to 6 MB on Android, and pending payments must still fit. */
const maxCacheSize = 2_000_000;

const cacheSizeKey = 'vectorImages';

/** Resolves to the cache size after all pending writes. Undefined until the first SVG is requested. */
let cacheSize: Promise<number> | undefined;

/** Deletes all cached SVGs and returns the new cache size. */
async function clearCache() {
  for (const key of await storageService.getKeys()) {
    if (/^https?:/.test(key)) await storageService.removeItem({key});
  }
  return 0;
}

/** Returns the stored cache size. Clears caches from older app versions, which had no size limit. */
async function initCacheSize() {
  const storedSize = Number((await storageService.getItem({key: cacheSizeKey})) ?? NaN);
  return Number.isNaN(storedSize) ? clearCache() : storedSize;
}

export function getCachedSvg(key: string) {
  cacheSize ??= initCacheSize();
  return storageService.getItem({key});
}

/** Stores an SVG, clearing the cache first if it's full. Returns the new cache size. */
async function storeSvg(key: string, svg: string, currentSize: number) {
  // The SVG may already be cached if several list rows downloaded it at the same time.
  const replacedSize = (await storageService.getItem({key}))?.length ?? 0;
  const otherSvgsSize = currentSize - replacedSize;
  const isFull = otherSvgsSize + svg.length > maxCacheSize;
  const newSize = (isFull ? await clearCache() : otherSvgsSize) + svg.length;
  // Store the size first. If the app is closed in between, the stored size may be too high, but never too low.
  const isSizeStored = await storageService.setItem({key: cacheSizeKey, value: String(newSize)});
  if (isSizeStored) await storageService.setItem({key, value: svg});
  return newSize;
}

export async function cacheSvg(key: string, svg: string) {
  const isTooLarge = svg.length > maxCacheSize / 4;
  if (isTooLarge) return;
  cacheSize = (cacheSize ?? initCacheSize()).then(size => storeSvg(key, svg, size));
  await cacheSize;
}
