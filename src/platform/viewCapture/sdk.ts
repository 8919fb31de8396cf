/*
 * Draws a mounted element as a PNG data URL in the browser. `capture` first finds the fonts used
 * inside the element, downloads them into CSS, and then passes that CSS to the renderer.
 */
import {fontFamilies} from '../fonts/fontFamilies';
import type {ViewCapture} from './index';

const fetchAsDataUrl = async (url: string) => {
  const blob = await (await fetch(url)).blob();
  return new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(blob);
  });
};

/** Returns CSS that embeds the element's fonts as data URLs. The captured image can't use the page's fonts. */
async function createFontCss(element: HTMLElement) {
  // `querySelectorAll` returns only descendants, so the element itself is added.
  const elements = [element, ...element.querySelectorAll('*')];
  // A computed `fontFamily` can list several families, so the filter below searches the joined
  // text for each name.
  const usedFamilies = elements.map(part => getComputedStyle(part).fontFamily).join();
  const rules = Object.entries(fontFamilies)
    .filter(([family]) => usedFamilies.includes(family))
    .flatMap(([family, files]) =>
      Object.entries(files).map(async ([weight, file]) => {
        const source = await fetchAsDataUrl(file);
        return `@font-face {font-family: "${family}"; font-weight: ${weight}; src: url("${source}")}`;
      }),
    );
  return (await Promise.all(rules)).join('\n');
}

export const sdk: ViewCapture = {
  async capture({current}) {
    // `current` is null before mounting and after unmounting. Because `capture` is async, the
    // caller gets a rejected promise.
    if (!(current instanceof HTMLElement)) throw new Error('The view is not mounted');
    const {toPng} = await import('html-to-image');
    return toPng(current, {fontEmbedCSS: await createFontCss(current)});
  },
};
