import {dirname, join} from 'node:path';

const fontFolder = dirname(require.resolve('@expo-google-fonts/roboto-condensed/package.json'));
const fontFiles = ['600SemiBold', '800ExtraBold', '800ExtraBold_Italic'].map(style =>
  join(fontFolder, style, `RobotoCondensed_${style}.ttf`),
);

const pngCache = new Map<string, Buffer>();

/** Converts an SVG to a PNG. Renders text in the app's font. */
export function rasterize(svg: string) {
  const cachedPng = pngCache.get(svg);
  if (cachedPng) return cachedPng;
  // Load the package lazily so that the sandbox starts faster.
  const {Resvg}: typeof import('@resvg/resvg-js') = require('@resvg/resvg-js');
  const font = {loadSystemFonts: false, fontFiles, defaultFontFamily: 'Roboto Condensed'};
  const png = new Resvg(svg, {font}).render().asPng();
  pngCache.set(svg, png);
  return png;
}
