import {join} from 'node:path';
import {expect, test, type Page} from '@playwright/test';

import {startSandbox, type Sandbox} from '../sandbox/server';
import {buildClient, projectFolder} from '../tools/setUp';
import {press} from './client';

/** What a screen reader would only call by its kind. */
async function namelessControls(page: Page) {
  const tree = await page.locator('body').ariaSnapshot();
  return tree.match(/- (button|checkbox|link|progressbar|switch|tab|textbox)( \[[^\]]*\])*:?$/gm) ?? [];
}

/** Controls that a finger could miss, with what their areas reach beyond them. */
const smallControls = (page: Page) =>
  page.getByRole('main').evaluate(main =>
    [...main.querySelectorAll('[role=button], [role=checkbox], [role=switch], [role=tab]')].flatMap(
      control => {
        const boxes = [control, ...control.querySelectorAll('*')].map(part => part.getBoundingClientRect());
        const width = Math.max(...boxes.map(box => box.right)) - Math.min(...boxes.map(box => box.left));
        const height = Math.max(...boxes.map(box => box.bottom)) - Math.min(...boxes.map(box => box.top));
        const name = control.getAttribute('aria-label') ?? control.textContent;
        return Math.min(width, height) < 43.5 ? [`${name}: ${width} x ${height}`] : [];
      },
    ),
  );

const editions = ['zarn_dfs', 'sports_tessel', 'global', 'quillmark', 'pennet', 'brisel', 'wimble-harl'];

// One after the other, since they share a build of their own: in the client that players get, React keeps quiet.
test.describe.configure({mode: 'default'});
test.use({contextOptions: {reducedMotion: 'no-preference'}});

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
    expect.soft(await namelessControls(page)).toEqual([]);
    expect.soft(await smallControls(page)).toEqual([]);

    for (const popup of ['TWO BUTTONS', 'A TABLE']) {
      await press(page, popup);
      await page.getByRole('alertdialog').getByRole('button').last().click();
      await expect(page.getByRole('alertdialog')).toBeHidden();
    }
    expect(complaints).toEqual([]);
  });
}
