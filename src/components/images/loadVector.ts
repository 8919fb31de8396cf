import axios from 'axios';

import {storageService} from '@/platform/storage';

const storageKey = (uri: string, fill?: string) => (fill ? `${uri}-${fill}` : uri);

/** A network that wants a log-in first answers with its own page. */
const isPicture = (text: string) => /<svg[\s>]/.test(text) && !/<html[\s>]/i.test(text);

/** The text of a vector picture, which is downloaded once and then kept for good, in its own colours. */
export async function loadVector({uri, fill, signal}: {uri: string; fill?: string; signal: AbortSignal}) {
  const key = storageKey(uri, fill);
  const stored = await storageService.getItem({key});
  if (stored) return stored;

  const {data} = await axios.get<string>(uri, {signal, responseType: 'text'});
  if (!isPicture(data)) throw new Error(`No picture at ${uri}`);
  void storageService.setItem({key, value: data});
  return data;
}

/** The next showing downloads the picture again. */
export const forgetVector = (uri: string, fill?: string) =>
  storageService.removeItem({key: storageKey(uri, fill)});
