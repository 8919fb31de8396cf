import {storageService} from '@/platform/storage';
import {sleep} from '@/utils/timing';

/** In characters. Android gives the whole storage 6 MB, and what the client notes of payments must find its place there. */
const room = 2_000_000;

/** Says how long each picture is, the oldest first. */
const listKey = 'vectorImages';
const listDelay = 1000;

type Lengths = Map<string, number>;

let lengths: Promise<Lengths> | undefined;
let writing: Promise<void> | undefined;

/** Those before the list's time were kept for good, and nobody knows how many there are. */
async function measureUnlisted(listed: {[key: string]: number}) {
  const unlisted: Lengths = new Map();
  for (const key of await storageService.getKeys()) {
    if (!/^https?:/.test(key) || Object.hasOwn(listed, key)) continue;
    unlisted.set(key, (await storageService.getItem({key}))?.length ?? 0);
  }
  return unlisted;
}

async function readLengths(): Promise<Lengths> {
  let listed: {[key: string]: number} = {};
  try {
    listed = JSON.parse((await storageService.getItem({key: listKey})) ?? '{}');
  } catch {
    // Then all are measured anew.
  }
  return new Map([...(await measureUnlisted(listed)), ...Object.entries(listed)]);
}

/** One that is lost costs only the order of the newest. */
function writeLengths(kept: Lengths) {
  writing ??= sleep(listDelay).then(() => {
    writing = undefined;
    void storageService.setItem({key: listKey, value: JSON.stringify(Object.fromEntries(kept))});
  });
}

async function dropOldest(kept: Lengths) {
  let total = 0;
  for (const length of kept.values()) total += length;
  for (const [key, length] of kept) {
    if (total <= room) break;
    total -= length;
    kept.delete(key);
    await storageService.removeItem({key});
  }
  writeLengths(kept);
  return kept;
}

/** The first one that is asked for makes room, also for what was stored too much of by older clients. */
const readKept = () => (lengths ??= readLengths().then(dropOldest));

export async function readVector(key: string) {
  void readKept();
  return storageService.getItem({key});
}

export async function keepVector(key: string, svg: string) {
  if (svg.length > room / 4) return;
  const kept = await readKept();
  kept.delete(key);
  kept.set(key, svg.length);
  await dropOldest(kept);
  await storageService.setItem({key, value: svg});
}

export async function dropVector(key: string) {
  (await readKept()).delete(key);
  await storageService.removeItem({key});
}
