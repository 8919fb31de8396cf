import {isDefined} from '@/utils/nullish';

/** Returns a copy without null and undefined properties. */
export const omitMissing = <Value>(values: {[name: string]: Value | null | undefined}) =>
  Object.fromEntries(Object.entries(values).filter((entry): entry is [string, Value] => isDefined(entry[1])));
