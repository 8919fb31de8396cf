import {storageService} from '@/platform/storage';

/** In characters. Android gives the whole storage 6 MB, and what the client notes of payments must find its place there. */
const room = 2_000_000;

/** Says how much of it is taken. */
const takenKey = 'vectorImages';

let taken: Promise<number> | undefined;

async function dropAll() {
  for (const key of await storageService.getKeys()) {
    if (/^https?:/.test(key)) await storageService.removeItem({key});
  }
  return 0;
}

/** Nobody knows how much older clients have kept. */
async function readTaken() {
  const noted = Number((await storageService.getItem({key: takenKey})) ?? NaN);
  return Number.isNaN(noted) ? dropAll() : noted;
}

/** The first one that is asked for makes room, if older clients have left none. */
export function getCachedSvg(key: string) {
  taken ??= readTaken();
  return storageService.getItem({key});
}

async function keep(key: string, svg: string, before: number) {
  // Lists show one picture many times, and each may have downloaded it.
  const own = (await storageService.getItem({key}))?.length ?? 0;
  const others = before - own + svg.length > room ? await dropAll() : before - own;
  const after = others + svg.length;
  if (await storageService.setItem({key: takenKey, value: String(after)})) {
    await storageService.setItem({key, value: svg});
  }
  return after;
}

/** When there is no room left, all others go. */
export async function cacheSvg(key: string, svg: string) {
  if (svg.length > room / 4) return;
  taken = (taken ?? readTaken()).then(before => keep(key, svg, before));
  await taken;
}
