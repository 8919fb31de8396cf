import {join} from 'node:path';
import {expect, test, type Locator} from '@playwright/test';

import {startSandbox, type Sandbox} from '../sandbox/server';
import {buildClient, projectFolder} from '../tools/setUp';
import {expectNoAccessibilityViolations} from './accessibility';
import {press} from './client';
import {expectLargeTouchTargets} from './touchAreas';

/** How far a text stands out from what lies behind it, as accessibility guidelines count it. */
const contrast = (text: Locator) =>
  text.evaluate(element => {
    const channels = (color: string) => color.match(/[\d.]+/g)!.map(Number);
    const luminance = (color: string) => {
      const [red, green, blue] = channels(color).map(channel =>
        channel / 255 <= 0.04045 ? channel / 255 / 12.92 : ((channel / 255 + 0.055) / 1.055) ** 2.4,
      );
      return 0.2126 * red! + 0.7152 * green! + 0.0722 * blue!;
    };
    let behind = element;
    while (channels(getComputedStyle(behind).backgroundColor)[3] === 0) behind = behind.parentElement!;
    const [darker, lighter] = [getComputedStyle(element).color, getComputedStyle(behind).backgroundColor]
      .map(luminance)
      .sort((one, other) => one - other);
    return (lighter! + 0.05) / (darker! + 0.05);
  });

const editions = ['zarn_dfs', 'sports_tessel', 'global', 'quillmark', 'pennet', 'brisel', 'wimble-harl'];

// One after the other, since they share a build of their own: in the client that players get, React keeps quiet.
test.describe.configure({mode: 'default'});
test.use({contextOptions: {reducedMotion: 'no-preference'}, viewport: {width: 320, height: 568}});

let sandbox: Sandbox;
test.beforeAll(async () => {
  test.setTimeout(180_000);
  const clientFolder = join(projectFolder, 'dist/gallery');
  const {code, output} = await buildClient(clientFolder, '--dev', '--no-minify');
  expect(code, output).toBe(0);
  sandbox = await startSandbox({clientFolder});
});
test.afterAll(() => sandbox?.close());

for (const edition of editions) {
  test(`every picture and component of ${edition} is drawn without a complaint, named and large enough`, async ({
    page,
  }) => {
    const complaints: string[] = [];
    page.on('pageerror', error => complaints.push(error.message));
    page.on('console', message => {
      if (['error', 'warning'].includes(message.type())) complaints.push(message.text());
    });

    // Live reload is all that such a build misses here.
    await page.routeWebSocket(/\/(hot|message)$/, () => {});

    await page.goto(`${sandbox.url}?gallery=Everything&edition=${edition}`);
    await expect(page.getByText('Notices of the law')).toBeVisible();
    await page.waitForLoadState('networkidle');
    await expectNoAccessibilityViolations(page);
    await expectLargeTouchTargets(page.getByRole('main'));

    for (const banner of ['SYSTEM', 'INFO', 'SUCCESS', 'WARNING', 'ERROR']) {
      await press(page, banner);
      const message = page.getByRole('alert').filter({has: page.getByLabel('Close')});
      expect.soft(await contrast(message.getByRole('link')), banner).toBeGreaterThanOrEqual(4.5);
      await press(message, 'Close');
      await expect(message).toBeHidden();
    }
    for (const popup of ['TWO BUTTONS', 'A TABLE']) {
      await press(page, popup);
      await page.getByRole('alertdialog').getByRole('button').last().click();
      await expect(page.getByRole('alertdialog')).toBeHidden();
    }
    expect(complaints).toEqual([]);
  });
}
