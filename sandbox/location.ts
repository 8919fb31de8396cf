import type {SandboxRequest} from './routing';
import {createToken, parseToken} from './tokens';

type LocationToken = {data?: {jurisdictionArea?: {id?: string}}; exp?: number};

/** Creates a token in the format of the location service. `lifetime` is in seconds. */
export const createLocationToken = (state: string, lifetime = 600) =>
  createToken({
    exp: Math.floor(Date.now() / 1000) + lifetime,
    data: {jurisdictionArea: {id: `US,${state}`}, timestamp: new Date().toISOString()},
  });

const parseLocationToken = (token = ''): LocationToken => parseToken(token) ?? {};

/** Returns the state from a location token, such as "NJ". Also accepts expired tokens. */
export const getStateFromToken = (token?: string) =>
  parseLocationToken(token).data?.jurisdictionArea?.id?.split(',')[1];

/** Returns the state that the request was sent from, or undefined if it has no valid location token. */
export function getStateFromRequest({headers}: Pick<SandboxRequest, 'headers'>) {
  const token = String(headers.xpoint ?? '');
  const {exp = Infinity} = parseLocationToken(token);
  if (!token || exp * 1000 < Date.now()) return undefined;
  // Some tests send tokens without a state.
  return getStateFromToken(token) ?? 'NJ';
}
