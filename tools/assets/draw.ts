// Draws the pictures and animations that ship with the client, and each edition's icons and splash:
// `npx tsx tools/assets/draw.ts` (needs optipng), with a word behind it only the pictures whose file is named so.
import {execFileSync} from 'node:child_process';
import {mkdirSync, readFileSync, writeFileSync} from 'node:fs';
import {join} from 'node:path';
import {chromium} from '@playwright/test';
import {getChromiumOptions} from '../setUp';
import {drawConfetti} from './confetti';
import {editionBrands} from './editionBrands';
import {guides} from './guides';
import {heroes} from './heroes';
import {levels} from './levels';
import {images, type SvgImage} from './images';
import {squad} from './squad';
import {tabs} from './tabs';
import {welcomeAnimations, welcomeImages} from './welcome';
import {wheelImages} from './wheel';

const wanted = process.argv.slice(2);
const root = join(__dirname, '../..');
const assets = join(root, 'src/assets');
const nameFont = readFileSync(
  join(root, 'node_modules/@expo-google-fonts/roboto-condensed/700Bold/RobotoCondensed_700Bold.ttf'),
).toString('base64');

// No app is installed here that would tell the edition, and the package doesn't load without a phone.
require.cache[require.resolve('expo-application')] = {loaded: true, exports: {}} as NodeModule;

/** Colours are chosen by the edition while their module loads, so each edition loads it anew. */
function colorsOf(edition: string): typeof import('../../src/theme/colors').COLORS {
  process.env.EXPO_PUBLIC_EDITION = edition;
  for (const file of Object.keys(require.cache))
    if (file.startsWith(join(root, 'src'))) delete require.cache[file];
  return require('../../src/theme/colors').COLORS;
}

async function main() {
  const browser = await chromium.launch(getChromiumOptions());

  async function drawPicture(
    file: string,
    {width, height, viewBox, shapes, background}: SvgImage & {background?: string},
  ) {
    if (wanted.length && !wanted.some(word => file.includes(word))) return;
    const page = await browser.newPage({viewport: {width, height}});
    await page.setContent(`
      <style>
        @font-face {font-family: Name; src: url(data:font/ttf;base64,${nameFont})}
        body {margin: 0; background: ${background ?? 'transparent'}}
        svg {display: block}
      </style>
      <svg viewBox="${viewBox}" width="${width}" height="${height}">${shapes}</svg>`);
    await page.evaluate(() => document.fonts.ready);
    const path = join(assets, file);
    await page.screenshot({path, omitBackground: !background});
    execFileSync('optipng', ['-quiet', '-o5', path]);
    await page.close();
  }

  /** `shapes` are drawn on a square of 25 points, whatever the picture's size. */
  const draw = (file: string, size: number, shapes: string, background?: string) =>
    drawPicture(file, {width: size, height: size, viewBox: '0 0 25 25', shapes, background});

  const centred = (shapes: string, scale: number, y = 12.5) =>
    `<g transform="translate(12.5 ${y}) scale(${scale}) translate(-12.5 -12.5)">${shapes}</g>`;

  for (const [name, shapes] of Object.entries(tabs)) {
    await draw(`${name}.png`, 25, shapes);
    await draw(`${name}@2x.png`, 50, shapes);
    await draw(`${name}@3x.png`, 75, shapes);
    // A browser build takes one file only, whatever the screen.
    await draw(`${name}.web.png`, 75, shapes);
  }

  for (const [name, picture] of Object.entries({
    ...images,
    ...heroes,
    ...guides,
    ...levels,
    ...welcomeImages,
    ...squad,
    ...wheelImages,
  })) {
    await drawPicture(`${name}.png`, picture);
  }

  writeFileSync(join(assets, 'animations/confetti.lottie'), drawConfetti());
  for (const [name, film] of Object.entries(welcomeAnimations)) {
    writeFileSync(join(assets, `animations/${name}.lottie`), film);
  }

  const backgrounds: {[edition: string]: {icon: string; splash: string}} = {};
  for (const [edition, {name, mark, icon, splash}] of Object.entries(editionBrands)) {
    const colors = colorsOf(edition);
    const onIcon = mark(colors[icon.main], colors[icon.accent]);
    const onSplash = mark(colors[splash.main], colors[splash.accent]);
    const folder = `editions/${edition}`;
    mkdirSync(join(assets, folder), {recursive: true});
    await draw(`${folder}/icon.png`, 1024, centred(onIcon, 0.7), colors[icon.background]);
    // Launchers cut an adaptive icon to two thirds, and a splash picture to a circle.
    await draw(`${folder}/adaptive.png`, 1024, centred(onIcon, 0.46));
    // Android shows only its outline, in colours of its own.
    await draw(`${folder}/notification.png`, 96, centred(mark('#FFF', '#FFF'), 0.88));
    await draw(
      `${folder}/splash.png`,
      768,
      `${centred(onSplash, 0.44, 10.5)}
       <text x="12.5" y="20" text-anchor="middle" font-family="Name" font-size="3" fill="${colors.PRIMARY_TEXT}">${name}</text>`,
    );
    backgrounds[edition] = {icon: colors[icon.background], splash: colors.APP_BACKGROUND};
  }
  writeFileSync(join(assets, 'editions/backgrounds.json'), `${JSON.stringify(backgrounds, null, 2)}\n`);
  await browser.close();
}

void main();
