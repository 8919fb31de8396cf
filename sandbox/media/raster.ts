import {dirname, join} from 'node:path';

const fontFolder = dirname(require.resolve('@expo-google-fonts/roboto-condensed/package.json'));
const fontFiles = ['600SemiBold', '800ExtraBold', '800ExtraBold_Italic'].map(cut =>
  join(fontFolder, cut, `RobotoCondensed_${cut}.ttf`),
);

const pictures = new Map<string, Buffer>();

/** A drawing as pixels, written in the client's own typeface. */
export function rasterize(svg: string) {
  const known = pictures.get(svg);
  if (known) return known;
  // Loaded with the first picture, so that the sandbox starts at once.
  const {Resvg}: typeof import('@resvg/resvg-js') = require('@resvg/resvg-js');
  const font = {loadSystemFonts: false, fontFiles, defaultFontFamily: 'Roboto Condensed'};
  const picture = new Resvg(svg, {font}).render().asPng();
  pictures.set(svg, picture);
  return picture;
}
