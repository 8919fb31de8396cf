import type {Page} from '@playwright/test';

import type {Sandbox} from '../sandbox/server';

import {getBottomTabs, expect, fill, typicalLatency, press, test, type Client} from './client';

// Gives each test a new browser context. Otherwise, the images of the modals would be cached and load immediately.
test.use({latency: typicalLatency, reuseContext: false});

const getMarketingMessage = (page: Page) => page.getByRole('heading', {name: 'Opening week is here'});
const getDepositPrompt = (page: Page) => page.getByRole('button', {name: 'MAYBE LATER'});
const getTab = (page: Page, name: string) => getBottomTabs(page).filter({hasText: name});

/** Opens the app for a player with an unread marketing message. Its image loads a second after the tabs. */
async function openWithUnreadMessage(client: Client, page: Page, sandbox: Sandbox) {
  sandbox.world.unreadPopupPlayerIds.add(sandbox.world.accounts.findByUsername('Ann')!.id);
  sandbox.control.mockNextResponse('GET', '/media/popups/season.png', {delay: 1000});
  await client.open({signedInAs: 'ann'});
  await expect(page.getByRole('button', {name: 'BALANCE: $250'})).toBeVisible();
}

/** Waits until any pending modal would have opened. Modals open only after the player has been idle for a while. */
const waitForModals = (page: Page) => page.waitForTimeout(2800);

type Activity = {start: (page: Page) => Promise<void>; stop: (page: Page) => Promise<void>};

const activities: Record<string, Activity> = {
  'has another tab open': {
    start: page => getTab(page, 'More Games').click(),
    stop: page => getTab(page, "Pick 'Em").click(),
  },
  'has the deposit screen open': {
    start: page => press(page, 'BALANCE: $250'),
    stop: page => press(page, 'Back'),
  },
  'types in the search field': {
    start: page =>
      page
        .getByRole('textbox', {name: /^Search/})
        .locator('visible=true')
        .fill('Ca'),
    stop: page => page.keyboard.press('Tab'),
  },
};
for (const [activity, {start, stop}] of Object.entries(activities)) {
  test(`a marketing message does not open while the player ${activity}`, async ({client, page, sandbox}) => {
    await openWithUnreadMessage(client, page, sandbox);
    await start(page);
    await waitForModals(page);
    await expect(getMarketingMessage(page)).toBeHidden();
    await stop(page);
    await expect(getMarketingMessage(page)).toBeVisible();
  });
}

test('the deposit prompt does not open while the deposit screen is open', async ({client, page, sandbox}) => {
  sandbox.control.mockNextResponse('GET', '/media/prompts/deposit.png', {delay: 1000});
  await client.open({signedInAs: 'finn'});
  await expect(page.getByRole('button', {name: /^BALANCE/})).toBeVisible();
  // The prompt appears only after the second start. The first start records that the player has never made a deposit.
  await client.open();
  await press(page, /^BALANCE/);
  await waitForModals(page);
  await expect(getDepositPrompt(page)).toBeHidden();
  await press(page, 'Back');
  await expect(getDepositPrompt(page)).toBeVisible();
});

test('a marketing message does not open while the player touches the screen', async ({
  client,
  page,
  sandbox,
  touch,
}) => {
  await openWithUnreadMessage(client, page, sandbox);
  await touch.down(180, 600);
  await waitForModals(page);
  await expect(getMarketingMessage(page)).toBeHidden();
  await touch.up();
  await expect(getMarketingMessage(page)).toBeVisible();
});

test('a marketing message that the player has not seen yet opens once after the next start', async ({
  client,
  page,
  sandbox,
}) => {
  await openWithUnreadMessage(client, page, sandbox);
  await getTab(page, 'Entries').click();
  await waitForModals(page);
  await page.goto(sandbox.url);
  await expect(getMarketingMessage(page)).toBeVisible();
  await press(page, "LET'S GO");
  await page.goto(sandbox.url);
  await expect(page.getByRole('button', {name: 'BALANCE: $250'})).toBeVisible();
  await waitForModals(page);
  await expect(getMarketingMessage(page)).toBeHidden();
});

test('the tutorial opens after login, even if the player was still touching the login screen', async ({
  client,
  page,
  touch,
}) => {
  await client.open({isNewDevice: true});
  await press(page, 'LOG IN');
  await page.getByRole('tab', {name: 'EMAIL ADDRESS'}).last().click();
  await fill(page, 'YOUR EMAIL', 'ann@example.test');
  await fill(page, 'YOUR PASSWORD', 'letmein1');
  await page.keyboard.press('Enter');
  await touch.down(180, 500);
  // Checks only that the tab exists, because the tutorial may already cover it.
  await expect(page.getByText('Promos').last()).toBeAttached();
  await touch.up();
  await expect(page.getByRole('button', {name: 'FULL RULES'})).toBeVisible();
});
