import axios from 'axios';

import {storageService} from '@/platform/storage';
import {isWebPage} from '@/utils/replies';

const storageKey = (uri: string, fill?: string) => (fill ? `${uri}-${fill}` : uri);

/** The text of a vector picture, which is downloaded once and then kept for good, in its own colours. */
export async function loadVector({uri, fill, signal}: {uri: string; fill?: string; signal: AbortSignal}) {
  const key = storageKey(uri, fill);
  const stored = await storageService.getItem({key});
  if (stored) return stored;

  const reply = await axios.get<string>(uri, {signal, responseType: 'text'});
  if (isWebPage(reply) || !/<svg[\s>]/.test(reply.data)) throw new Error(`No picture at ${uri}`);
  void storageService.setItem({key, value: reply.data});
  return reply.data;
}

/** The next showing downloads the picture again. */
export const forgetVector = (uri: string, fill?: string) =>
  storageService.removeItem({key: storageKey(uri, fill)});
