// Draws the maker's logo for the about page and the credit of partner editions:
// `npx tsx tools/assets/makerLogos.ts` (needs optipng)
import {execFileSync} from 'node:child_process';
import {mkdirSync, readFileSync} from 'node:fs';
import {dirname, join} from 'node:path';

import {chromium} from '@playwright/test';

import {findChromium} from '../setUp';
import {zarnMark} from './shapes';

const root = join(__dirname, '../..');
/**
 * Returns a font file as base64, so that the page can embed it in a data URL. `file` is relative
 * to the font package, and a missing file throws.
 */
const font = (file: string) =>
  readFileSync(join(root, 'node_modules/@expo-google-fonts/roboto-condensed', file)).toString('base64');

const blue = '#64C1ED';
/**
 * `y` is the baseline. Letter spacing also follows the last letter, so centered text is placed
 * slightly to the right: "ZARN" at 99 with a spacing of 3 has its visible middle at 97.5, half of
 * 195.
 */
const label = (text: string, x: number, y: number, size: number, color: string, spacing = 0) =>
  `<text x="${x}" y="${y}" font-size="${size}" fill="${color}" letter-spacing="${spacing}">${text}</text>`;

/** In points; one file at three times the size serves every screen. */
const pictures = {
  // On a plate of its own, since editions have light and dark pages.
  'src/assets/zarnEntertainment.png': {
    width: 195,
    height: 216,
    shapes:
      '<rect width="195" height="216" rx="16" fill="#121212"/>' +
      `<g transform="translate(40 16) scale(4.6)">${zarnMark('#fff', blue)}</g>` +
      `<g text-anchor="middle">${label('ZARN', 99, 168, 40, '#fff', 3)}${label('ENTERTAINMENT', 98.5, 190, 15.5, blue, 1)}</g>`,
  },
  'src/assets/tessel/powered_by_zarn.png': {
    width: 226,
    height: 45,
    shapes:
      label('POWERED BY', 10, 29, 17, '#7E8084', 1) +
      `<g transform="translate(112 5) scale(1.4)">${zarnMark('#171A1D', '#0A7AFF')}</g>` +
      label('ZARN', 148, 32, 27, '#171A1D', 1.5),
  },
};

async function main() {
  const browser = await chromium.launch({
    executablePath: findChromium(),
    args: ['--disable-background-networking', '--disable-component-update', '--disable-sync'],
  });
  for (const [file, {width, height, shapes}] of Object.entries(pictures)) {
    // The viewport is in points, and the scale factor triples it: 195 by 216 becomes 585 by 648
    // pixels.
    const page = await browser.newPage({viewport: {width, height}, deviceScaleFactor: 3});
    await page.setContent(`
      <style>
        @font-face {font-family: Name; src: url(data:font/ttf;base64,${font('700Bold/RobotoCondensed_700Bold.ttf')})}
        body {margin: 0; background: transparent}
        svg {display: block; font-family: Name}
      </style>
      <svg viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">${shapes}</svg>`);
    // The text has to be laid out in the embedded font before the picture is taken.
    await page.evaluate(() => document.fonts.ready);
    const path = join(root, file);
    mkdirSync(dirname(path), {recursive: true});
    // Unpainted pixels stay transparent instead of white: the corners around the plate, and the
    // background of the credit.
    await page.screenshot({path, omitBackground: true});
    // Rewrites the saved file in place, so it has to follow the screenshot. If `optipng` is
    // missing or fails, this throws and the remaining pictures aren't drawn.
    execFileSync('optipng', ['-quiet', '-o5', path]);
    await page.close();
  }
  await browser.close();
}

void main();
