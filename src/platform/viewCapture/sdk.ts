import {fontFamilies} from '../fonts/fontFamilies';
import type {ViewCapture} from './index';

const readAsDataAddress = async (file: string) => {
  const blob = await (await fetch(file)).blob();
  return new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(blob);
  });
};

/** The picture is drawn apart from the page, so it must bring the fonts that it shows. */
async function embedFonts(element: HTMLElement) {
  const parts = [element, ...element.querySelectorAll('*')];
  const shown = parts.map(part => getComputedStyle(part).fontFamily).join();
  const faces = Object.entries(fontFamilies)
    .filter(([family]) => shown.includes(family))
    .flatMap(([family, files]) =>
      Object.entries(files).map(async ([weight, file]) => {
        const source = await readAsDataAddress(file);
        return `@font-face {font-family: "${family}"; font-weight: ${weight}; src: url("${source}")}`;
      }),
    );
  return (await Promise.all(faces)).join('\n');
}

export const sdk: ViewCapture = {
  async capture({current}) {
    // In a browser a view is an element of the page.
    if (!(current instanceof HTMLElement)) throw new Error('The view is not shown');
    const {toPng} = await import('html-to-image');
    return toPng(current, {fontEmbedCSS: await embedFonts(current)});
  },
};
