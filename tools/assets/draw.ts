// Renders the app's images and animations, and the icons and splash images of each edition. Requires optipng.
//
//   npx tsx tools/assets/draw.ts [NAME …]
//
// With NAME, renders only images whose path contains it.
import {execFileSync, spawnSync} from 'node:child_process';
import {mkdirSync, readFileSync, writeFileSync} from 'node:fs';
import {join} from 'node:path';
import {chromium} from '@playwright/test';
import {getChromiumOptions} from '../setUp';
import {createConfetti} from './confetti';
import {editionBrands} from './editionBrands';
import {guides} from './guides';
import {heroes} from './heroes';
import {levels} from './levels';
import {images, type SvgImage} from './images';
import {squad} from './squad';
import {tabs} from './tabs';
import {welcomeAnimations, welcomeImages} from './welcome';
import {wheelImages} from './wheel';

// Check this before replacing any image.
if (spawnSync('optipng', ['-v']).error) {
  console.error('Install optipng first. No image was changed.');
  process.exit(1);
}

const requestedNames = process.argv.slice(2);
const root = join(__dirname, '../..');
const assets = join(root, 'src/assets');
const nameFont = readFileSync(
  join(root, 'node_modules/@expo-google-fonts/roboto-condensed/700Bold/RobotoCondensed_700Bold.ttf'),
).toString('base64');

// Mock a package that doesn't load in Node.js. The app uses it to detect the edition.
require.cache[require.resolve('expo-application')] = {loaded: true, exports: {}} as NodeModule;

/** Returns the edition's colors. Reloads the app's modules, which choose their colors when they're imported. */
function getColors(edition: string): typeof import('../../src/theme/colors').COLORS {
  process.env.EXPO_PUBLIC_EDITION = edition;
  for (const file of Object.keys(require.cache)) {
    if (file.startsWith(join(root, 'src'))) delete require.cache[file];
  }
  return require('../../src/theme/colors').COLORS;
}

async function renderAssets() {
  const browser = await chromium.launch(getChromiumOptions());

  async function renderImage(
    file: string,
    {width, height, viewBox, shapes, background}: SvgImage & {background?: string},
  ) {
    if (requestedNames.length && !requestedNames.some(name => file.includes(name))) return;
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

  const renderIcon = (file: string, size: number, shapes: string, background?: string) =>
    renderImage(file, {width: size, height: size, viewBox: '0 0 25 25', shapes, background});

  /** Scales the shapes and centers them in the icon. `centerY` moves them vertically. */
  const scaleShapes = (shapes: string, scale: number, centerY = 12.5) =>
    `<g transform="translate(12.5 ${centerY}) scale(${scale}) translate(-12.5 -12.5)">${shapes}</g>`;

  for (const [name, shapes] of Object.entries(tabs)) {
    await renderIcon(`${name}.png`, 25, shapes);
    await renderIcon(`${name}@2x.png`, 50, shapes);
    await renderIcon(`${name}@3x.png`, 75, shapes);
    // Web builds use one file for all pixel densities.
    await renderIcon(`${name}.web.png`, 75, shapes);
  }

  for (const [name, image] of Object.entries({
    ...images,
    ...heroes,
    ...guides,
    ...levels,
    ...welcomeImages,
    ...squad,
    ...wheelImages,
  })) {
    await renderImage(`${name}.png`, image);
  }

  writeFileSync(join(assets, 'animations/confetti.lottie'), createConfetti());
  for (const [name, animation] of Object.entries(welcomeAnimations)) {
    writeFileSync(join(assets, `animations/${name}.lottie`), animation);
  }

  const backgrounds: {[edition: string]: {icon: string; splash: string}} = {};
  for (const [edition, {name, renderLogo, icon, splash}] of Object.entries(editionBrands)) {
    const colors = getColors(edition);
    const iconLogo = renderLogo(colors[icon.main], colors[icon.accent]);
    const splashLogo = renderLogo(colors[splash.main], colors[splash.accent]);
    const folder = `editions/${edition}`;
    mkdirSync(join(assets, folder), {recursive: true});
    await renderIcon(`${folder}/icon.png`, 1024, scaleShapes(iconLogo, 0.7), colors[icon.background]);
    // Leave a margin, because Android crops adaptive icons to two thirds of their size, and splash images to a circle.
    await renderIcon(`${folder}/adaptive.png`, 1024, scaleShapes(iconLogo, 0.46));
    // Android only uses the shape of this icon, not its colors.
    await renderIcon(`${folder}/notification.png`, 96, scaleShapes(renderLogo('#FFF', '#FFF'), 0.88));
    await renderIcon(
      `${folder}/splash.png`,
      768,
      `${scaleShapes(splashLogo, 0.44, 10.5)}
       <text x="12.5" y="20" text-anchor="middle" font-family="Name" font-size="3" fill="${colors.PRIMARY_TEXT}">${name}</text>`,
    );
    backgrounds[edition] = {icon: colors[icon.background], splash: colors.APP_BACKGROUND};
  }
  writeFileSync(join(assets, 'editions/backgrounds.json'), `${JSON.stringify(backgrounds, null, 2)}\n`);
  await browser.close();
}

void renderAssets();
