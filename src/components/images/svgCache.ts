import {storageService} from '@/platform/storage';

/** In characters. Android limits the whole storage to 6 MB, and pending payments must always fit into it. */
const maxCacheSize = 2_000_000;

/** Storage key of the cache size. */
const cacheSizeKey = 'vectorImages';

/**
 * Undefined until the first SVG is requested. Each write waits for the previous one, so that the size stays correct.
 */
let cacheSize: Promise<number> | undefined;

/** Deletes all cached SVGs, and returns the new cache size. */
async function clearCache() {
  for (const key of await storageService.getKeys()) {
    if (/^https?:/.test(key)) await storageService.removeItem({key});
  }
  return 0;
}

/**
 * Returns the stored cache size. Clears the cache if there is none, because older versions of the app had no size
 * limit.
 */
async function initCacheSize() {
  const storedSize = Number((await storageService.getItem({key: cacheSizeKey})) ?? NaN);
  return Number.isNaN(storedSize) ? clearCache() : storedSize;
}

export function getCachedSvg(key: string) {
  cacheSize ??= initCacheSize();
  return storageService.getItem({key});
}

/** Clears the cache first if the SVG doesn't fit into it. Returns the new cache size. */
async function storeSvg(key: string, svg: string, currentSize: number) {
  // The SVG may already be cached, because list rows with the same image can download it at the same time.
  const replacedSize = (await storageService.getItem({key}))?.length ?? 0;
  const otherSvgsSize = currentSize - replacedSize;
  const isFull = otherSvgsSize + svg.length > maxCacheSize;
  const newSize = (isFull ? await clearCache() : otherSvgsSize) + svg.length;
  // Stores the size first. If the app is closed in between, the stored size is too high, but never too low.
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
