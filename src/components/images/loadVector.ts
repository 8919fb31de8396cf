import {axios} from '@/platform/http';
import {retryOnNetworkError} from '@/utils/retryOnNetworkError';
import {isHtmlResponse} from '@/utils/replies';

import {cacheSvg, readVector} from './keptVectors';
import {recolour} from './recolour';
import {readDrawing} from './VectorDrawing';

/** A vector picture, whose text is downloaded once and then kept in its own colours, for as long as there is room. */
export async function loadVector({uri, fill, signal}: {uri: string; fill?: string; signal: AbortSignal}) {
  const key = fill ? `${uri}-${fill}` : uri;
  const draw = (svg: string) => readDrawing(recolour(svg, fill));
  const stored = await readVector(key);
  try {
    if (stored) return draw(stored);
  } catch {
    // Earlier clients kept also what can't be drawn.
  }

  const reply = await retryOnNetworkError(() => axios.get<string>(uri, {signal, responseType: 'text'}));
  if (isHtmlResponse(reply) || !/<svg[\s>]/.test(reply.data)) throw new Error(`No picture at ${uri}`);
  const drawing = draw(reply.data);
  void cacheSvg(key, reply.data);
  return drawing;
}
