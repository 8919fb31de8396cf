import {useSyncExternalStore} from 'react';

/** Entries on their way. Their screen may be closed and opened again meanwhile, with the same picks. */
const underWay = new Set<string>();
const readers = new Set<() => void>();
const tellReaders = () => readers.forEach(reader => reader());

export async function whilePaying<Result>(entry: string, pay: () => Promise<Result>) {
  underWay.add(entry);
  tellReaders();
  try {
    return await pay();
  } finally {
    underWay.delete(entry);
    tellReaders();
  }
}

export const isPaidFor = (entry: string) => underWay.has(entry);

function subscribe(reader: () => void) {
  readers.add(reader);
  return () => void readers.delete(reader);
}

export const useIsPaidFor = (entry: string) => useSyncExternalStore(subscribe, () => isPaidFor(entry));
