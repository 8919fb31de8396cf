/*
 * Builds the client once, serves it from one sandbox, and walks through the component gallery of
 * each edition on a small screen. Every test first checks the page at rest, then opens and closes
 * the banners and popups. Browser warnings are collected from before the page loads and compared
 * only at the end, so those caused by the interactions count too.
 */
import {join} from 'node:path';
import {expect, test, type Locator} from '@playwright/test';

import {startSandbox, type Sandbox} from '../sandbox/server';
import {buildClient, projectFolder} from '../tools/setUp';
import {expectNoAccessibilityViolations} from './accessibility';
import {press} from './client';
import {expectLargeTouchTargets} from './touchAreas';

/** Returns the contrast ratio between text and its background, as defined by WCAG. */
const getContrast = (text: Locator) =>
  text.evaluate(element => {
    // Turns "rgb(255, 0, 0)" into [255, 0, 0]. A fourth number, the alpha, is there only if the
    // color is not opaque, so isTransparent compares undefined with 0 for opaque colors and gets
    // false.
    const getChannels = (color: string) => color.match(/[\d.]+/g)!.map(Number);
    const getLuminance = (color: string) => {
      const [red, green, blue] = getChannels(color).map(channel =>
        channel / 255 <= 0.04045 ? channel / 255 / 12.92 : ((channel / 255 + 0.055) / 1.055) ** 2.4,
      );
      return 0.2126 * red! + 0.7152 * green! + 0.0722 * blue!;
    };
    const isTransparent = (candidate: Element) =>
      getChannels(getComputedStyle(candidate).backgroundColor)[3] === 0;
    let background = element;
    // Climbs to the nearest ancestor with a background that is not fully transparent. One of them
    // must have such a background, since the climb has no other end.
    while (isTransparent(background)) background = background.parentElement!;

    const textLuminance = getLuminance(getComputedStyle(element).color);
    const backgroundLuminance = getLuminance(getComputedStyle(background).backgroundColor);
    const lighter = Math.max(textLuminance, backgroundLuminance);
    const darker = Math.min(textLuminance, backgroundLuminance);
    // White on black gives (1 + 0.05) / (0 + 0.05) = 21, and equal colors give 1.
    return (lighter + 0.05) / (darker + 0.05);
  });

const editions = ['zarn_dfs', 'sports_tessel', 'global', 'quillmark', 'pennet', 'brisel', 'wimble-harl'];

// Uses a development build, because React logs no warnings in production builds. The tests run one after the other so
// that the app is only built once.
test.describe.configure({mode: 'default'});
test.use({contextOptions: {reducedMotion: 'no-preference'}, viewport: {width: 320, height: 568}});

let sandbox: Sandbox;
test.beforeAll(async () => {
  // Called inside the hook, this extends the time of the hook only, which includes the whole
  // build.
  test.setTimeout(180_000);
  const clientFolder = join(projectFolder, 'dist/gallery');
  const {code, output} = await buildClient(clientFolder, '--dev', '--no-minify');
  expect(code, output).toBe(0);
  sandbox = await startSandbox({clientFolder});
});
// The sandbox is still undefined if the build failed, and this hook runs even then.
test.afterAll(() => sandbox?.close());

for (const edition of editions) {
  test(`the component gallery of the ${edition} edition renders without warnings, accessibility violations, or small touch targets`, async ({
    page,
  }) => {
    const warnings: string[] = [];
    page.on('pageerror', error => warnings.push(error.message));
    page.on('console', message => {
      if (['error', 'warning'].includes(message.type())) warnings.push(message.text());
    });

    // Mocks the live-reload server that development builds connect to.
    await page.routeWebSocket(/\/(hot|message)$/, () => {});

    await page.goto(`${sandbox.url}?gallery=Everything&edition=${edition}`);
    await expect(page.getByText('Notices of the law')).toBeVisible();
    await page.waitForLoadState('networkidle');
    await expectNoAccessibilityViolations(page);
    await expectLargeTouchTargets(page.getByRole('main'));

    for (const banner of ['SYSTEM', 'INFO', 'SUCCESS', 'WARNING', 'ERROR']) {
      await press(page, banner);
      const message = page.getByRole('alert').filter({has: page.getByLabel('Close')});
      // A soft expectation lets the remaining banners be checked after one fails, and the banner's
      // name tells which one it was. WCAG asks for at least 4.5 for text of normal size.
      expect.soft(await getContrast(message.getByRole('link')), banner).toBeGreaterThanOrEqual(4.5);
      await press(message, 'Close');
      // The next banner must not open before this one is gone, or the locator could match two.
      await expect(message).toBeHidden();
    }
    for (const popup of ['TWO BUTTONS', 'A TABLE']) {
      await press(page, popup);
      await page.getByRole('alertdialog').getByRole('button').last().click();
      await expect(page.getByRole('alertdialog')).toBeHidden();
    }
    expect(warnings).toEqual([]);
  });
}
