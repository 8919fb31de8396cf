import {axios} from '@/platform/http';
import {readAgainIfLost} from '@/utils/readAgainIfLost';
import {isWebPage} from '@/utils/replies';

import {dropVector, keepVector, readVector} from './keptVectors';

const storageKey = (uri: string, fill?: string) => (fill ? `${uri}-${fill}` : uri);

/** The text of a vector picture, which is downloaded once and then kept in its own colours, for as long as there is room. */
export async function loadVector({uri, fill, signal}: {uri: string; fill?: string; signal: AbortSignal}) {
  const key = storageKey(uri, fill);
  const stored = await readVector(key);
  if (stored) return stored;

  const reply = await readAgainIfLost(() => axios.get<string>(uri, {signal, responseType: 'text'}));
  if (isWebPage(reply) || !/<svg[\s>]/.test(reply.data)) throw new Error(`No picture at ${uri}`);
  void keepVector(key, reply.data);
  return reply.data;
}

/** The next showing downloads the picture again. */
export const forgetVector = (uri: string, fill?: string) => dropVector(storageKey(uri, fill));
