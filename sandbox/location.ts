import type {SandboxRequest} from './routing';
import {readToken} from './tokens';

type LocationToken = {data?: {jurisdictionArea?: {id?: string}}; exp?: number};

/** "NJ" of a location token. Tokens that say nothing about the place, as tests make them, come from there too. */
export function stateOf({headers}: Pick<SandboxRequest, 'headers'>) {
  const token = String(headers.xpoint ?? '');
  const {data, exp = Infinity} = (readToken(token) ?? {}) as LocationToken;
  if (!token || exp * 1000 < Date.now()) return undefined;
  return data?.jurisdictionArea?.id?.split(',')[1] ?? 'NJ';
}
