import type {SandboxRequest} from './routing';
import {createToken, parseToken} from './tokens';

type LocationToken = {data?: {jurisdictionArea?: {id?: string}}; exp?: number};

/** As the location service makes them; it holds for so many seconds. */
export const createLocationToken = (state: string, length = 600) =>
  createToken({
    exp: Math.floor(Date.now() / 1000) + length,
    data: {jurisdictionArea: {id: `US,${state}`}, timestamp: new Date().toISOString()},
  });

const read = (token = ''): LocationToken => parseToken(token) ?? {};

/** "NJ" of a location token, whether it still holds or not. */
export const getStateFromToken = (token?: string) => read(token).data?.jurisdictionArea?.id?.split(',')[1];

/** Where a request comes from. Tokens that say nothing about the place, as tests make them, come from there too. */
export function getStateFromRequest({headers}: Pick<SandboxRequest, 'headers'>) {
  const token = String(headers.xpoint ?? '');
  const {exp = Infinity} = read(token);
  if (!token || exp * 1000 < Date.now()) return undefined;
  return getStateFromToken(token) ?? 'NJ';
}
