import {ApiError} from '../apiError';
import {day, type Clock} from './clock';
import type {Player} from './players';

/** Players can loosen or remove a limit only after this time. */
const minLimitDuration = 90 * day;

type ErrorCodes = {notALimit: string; lessStrict: string};

/** Sets one of the player's limits, or removes it if `limit` is null. Stricter limits are always accepted. */
export function setLimit(
  {limits, limitedAt}: Player,
  name: keyof Player['limits'],
  limit: unknown,
  clock: Clock,
  {notALimit, lessStrict}: ErrorCodes,
) {
  const isValid = limit === null || (typeof limit === 'number' && Number.isInteger(limit) && limit > 0);
  if (!isValid) throw new ApiError(400, notALimit, 'The limit must be null or a positive integer');
  const currentLimit = limits[name];
  const isLessStrict = currentLimit !== null && (limit === null || limit > currentLimit);
  const changeableAt = (limitedAt[name] ?? -Infinity) + minLimitDuration;
  if (isLessStrict && clock.now < changeableAt) {
    throw new ApiError(400, lessStrict, 'Less strict limits are accepted only 90 days after the last change');
  }
  limits[name] = limit;
  limitedAt[name] = clock.now;
}
