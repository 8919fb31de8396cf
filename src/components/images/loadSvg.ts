import {axios} from '@/platform/http';
import {retryOnNetworkError} from '@/utils/retryOnNetworkError';
import {isHtmlResponse} from '@/utils/responses';

import {cacheSvg, getCachedSvg} from './svgCache';
import {recolorSvg} from './recolorSvg';
import {parseSvg} from './ParsedSvgImage';

/** A vector picture, whose text is downloaded once and then kept in its own colours, for as long as there is room. */
export async function loadSvg({uri, fill, signal}: {uri: string; fill?: string; signal: AbortSignal}) {
  const key = fill ? `${uri}-${fill}` : uri;
  const draw = (svg: string) => parseSvg(recolorSvg(svg, fill));
  const stored = await getCachedSvg(key);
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
