import {parseJwt} from './tokens';

export type DeviceLocation = {country: string; region: string; timestamp: string};

const getProperty = (value: unknown, name: string): unknown =>
  typeof value === 'object' && value !== null ? Reflect.get(value, name) : undefined;

/** Returns the player's location from an XPoint token, or null if it contains none. */
export function getLocationFromXPointToken({
  xpointToken,
}: {
  xpointToken?: string | null;
}): DeviceLocation | null {
  const data = parseJwt({token: xpointToken})?.data;
  const areaId = getProperty(getProperty(data, 'jurisdictionArea'), 'id');
  if (typeof areaId !== 'string') return null;

  const [country, region] = areaId.split(',').map(part => part.trim().toUpperCase());
  if (!country || !region) return null;

  const timestamp = getProperty(data, 'timestamp');
  return {country, region, timestamp: timestamp ? String(timestamp) : new Date().toISOString()};
}
