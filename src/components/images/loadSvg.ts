import {axios} from '@/platform/http';
import {retryOnNetworkError} from '@/utils/retryOnNetworkError';
import {isHtmlResponse} from '@/utils/isHtmlResponse';

import {cacheSvg, getCachedSvg} from './svgCache';
import {recolorSvg} from './recolorSvg';
import {parseSvg} from './ParsedSvgImage';

/** Loads an SVG from the cache or server and replaces its colors with `fill`. */
export async function loadSvg({uri, fill, signal}: {uri: string; fill?: string; signal: AbortSignal}) {
  const cacheKey = fill ? `${uri}-${fill}` : uri;
  const recolorAndParse = (svg: string) => parseSvg(recolorSvg(svg, fill));
  const cachedSvg = await getCachedSvg(cacheKey);
  try {
    if (cachedSvg) return recolorAndParse(cachedSvg);
  } catch {
    // Older versions of the app also cached invalid SVGs, so download the file again.
  }

  const response = await retryOnNetworkError(() => axios.get<string>(uri, {signal, responseType: 'text'}));
  const isSvg = !isHtmlResponse(response) && /<svg[\s>]/.test(response.data);
  if (!isSvg) throw new Error(`No SVG at ${uri}`);
  const parsedSvg = recolorAndParse(response.data);
  void cacheSvg(cacheKey, response.data);
  return parsedSvg;
}
