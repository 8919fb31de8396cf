import {parseJwt} from './tokens';

export type DeviceLocation = {country: string; region: string; timestamp: string};

const memberOf = (value: unknown, name: string): unknown =>
  typeof value === 'object' && value !== null ? Reflect.get(value, name) : undefined;

/** Where the location check saw the device; null when the token doesn't say. */
export function getLocationFromXPointToken({
  xpointToken,
}: {
  xpointToken?: string | null;
}): DeviceLocation | null {
  const data = parseJwt({token: xpointToken})?.data;
  const areaId = memberOf(memberOf(data, 'jurisdictionArea'), 'id');
  if (typeof areaId !== 'string') return null;

  const [country, region] = areaId.split(',').map(part => part.trim().toUpperCase());
  if (!country || !region) return null;

  const timestamp = memberOf(data, 'timestamp');
  return {country, region, timestamp: timestamp ? String(timestamp) : new Date().toISOString()};
}
