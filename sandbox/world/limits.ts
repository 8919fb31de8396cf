import {ApiError} from '../apiError';
import {day, type Clock} from './clock';
import type {Player} from './players';

const holdsFor = 90 * day;

type Codes = {notALimit: string; lessStrict: string};

/** Players limit themselves at once, but get rid of a limit only when it has held for long enough. */
export function setLimit(
  {limits, limitedAt}: Player,
  name: keyof Player['limits'],
  limit: unknown,
  clock: Clock,
  {notALimit, lessStrict}: Codes,
) {
  const isLimit = limit === null || (typeof limit === 'number' && Number.isInteger(limit) && limit > 0);
  if (!isLimit) throw new ApiError(400, notALimit, 'Not a limit');
  const held = limits[name];
  const isLoosened = held !== null && (limit === null || limit > held);
  if (isLoosened && clock.now < (limitedAt[name] ?? -Infinity) + holdsFor) {
    throw new ApiError(400, lessStrict, 'Less strict only after a while');
  }
  limits[name] = limit;
  limitedAt[name] = clock.now;
}
