/*
 * Checks when the app may show a message or an invitation that the player didn't ask for. The
 * tests delay its picture, make the player busy before the picture arrives, let time pass, and
 * expect nothing to show. Then they end the occupation and expect it to appear, which proves that
 * it was really due and merely held back. The order matters, because an expectation that something
 * is hidden passes immediately when it just hasn't come yet.
 */
import type {Page} from '@playwright/test';

import type {Sandbox} from '../sandbox/server';

import {getBottomTabs, expect, fill, ordinaryLatency, press, test, type Client} from './client';
import {createTouch} from './touch';

// A browser that has shown the messages' pictures before wouldn't wait for them.
test.use({latency: ordinaryLatency, reuseContext: false});

const message = (page: Page) => page.getByRole('heading', {name: 'Opening week is here'});
const invitation = (page: Page) => page.getByRole('button', {name: 'MAYBE LATER'});
const tab = (page: Page, name: string) => getBottomTabs(page).filter({hasText: name});

/** What comes with its picture a moment after the tabs, when the player is already busy. */
async function startWithMessage(client: Client, page: Page, sandbox: Sandbox) {
  // The unread mark and the delayed picture have to be in place before the app opens, since it can
  // ask for both while starting.
  sandbox.world.unreadPopupPlayerIds.add(sandbox.world.accounts.findByUsername('Ann')!.id);
  // This second is the gap in which a test can make the player busy. `aWhile` lasts 2800 ms, so
  // the picture has been there for well over a second when a test checks that the message is
  // hidden.
  sandbox.control.mockNextResponse('GET', '/media/popups/season.png', {delay: 1000});
  await client.open({signedInAs: 'ann'});
  await expect(page.getByRole('button', {name: 'BALANCE: $250'})).toBeVisible();
}

/** Longer than anything waits for the player to rest. */
const aWhile = (page: Page) => page.waitForTimeout(2800);

/**
 * The keys complete the test titles. `begin` has to return with the player occupied, and `end` has
 * to undo exactly that, because the message is expected right after it.
 */
const occupations: Record<
  string,
  {begin: (page: Page) => Promise<void>; end: (page: Page) => Promise<void>}
> = {
  'is at another tab': {
    begin: page => tab(page, 'More Games').click(),
    end: page => tab(page, "Pick 'Em").click(),
  },
  deposits: {
    begin: page => press(page, 'BALANCE: $250'),
    end: page => press(page, 'Back'),
  },
  'searches a player': {
    begin: page =>
      page
        .getByRole('textbox', {name: /^Search/})
        .locator('visible=true')
        .fill('Ca'),
    // Moves the focus out of the field but leaves "Ca" in it, so the message has to come even
    // though the search wasn't cleared.
    end: page => page.keyboard.press('Tab'),
  },
};
for (const [occupation, {begin, end}] of Object.entries(occupations)) {
  test(`a message waits while the player ${occupation}`, async ({client, page, sandbox}) => {
    await startWithMessage(client, page, sandbox);
    await begin(page);
    await aWhile(page);
    await expect(message(page)).toBeHidden();
    await end(page);
    await expect(message(page)).toBeVisible();
  });
}

test('who is about to deposit is not invited to', async ({client, page, sandbox}) => {
  sandbox.control.mockNextResponse('GET', '/media/prompts/deposit.png', {delay: 1000});
  await client.open({signedInAs: 'finn'});
  await expect(page.getByRole('button', {name: /^BALANCE/})).toBeVisible();
  // From now on the device knows that there was no deposit.
  await client.open();
  await press(page, /^BALANCE/);
  await aWhile(page);
  await expect(invitation(page)).toBeHidden();
  await press(page, 'Back');
  // Shows that the invitation was due all along. Without this, the test would also pass if the app
  // had no reason to invite the player.
  await expect(invitation(page)).toBeVisible();
});

test('a message waits for the finger to leave', async ({client, page, sandbox}) => {
  await startWithMessage(client, page, sandbox);
  const finger = await createTouch(page);
  // There is no `up` until after the check, so the touch lasts through the whole wait without
  // moving.
  await finger.down(180, 600);
  await aWhile(page);
  await expect(message(page)).toBeHidden();
  await finger.up();
  await expect(message(page)).toBeVisible();
});

test('a message that the player never got to see comes at the next start, once', async ({
  client,
  page,
  sandbox,
}) => {
  await startWithMessage(client, page, sandbox);
  // Staying at this tab keeps the message hidden until the page is loaded anew, so the first start
  // ends without the player having seen it.
  await tab(page, 'Entries').click();
  await aWhile(page);
  await page.goto(sandbox.url);
  await expect(message(page)).toBeVisible();
  await press(page, "LET'S GO");
  await page.goto(sandbox.url);
  await expect(page.getByRole('button', {name: 'BALANCE: $250'})).toBeVisible();
  // The message would need a moment to appear, so checking right after the balance shows would
  // prove nothing.
  await aWhile(page);
  await expect(message(page)).toBeHidden();
});

test('a game explains itself, though a finger was still on the page before it', async ({client, page}) => {
  await client.open({isNewDevice: true});
  await press(page, 'LOG IN');
  await page.getByRole('tab', {name: 'EMAIL ADDRESS'}).last().click();
  await fill(page, 'YOUR EMAIL', 'ann@example.test');
  await fill(page, 'YOUR PASSWORD', 'letmein1');
  const finger = await createTouch(page);
  // Submits before the finger goes down, so that the screen changes during the touch: it begins on
  // the login form and ends once the next screen is attached.
  await page.keyboard.press('Enter');
  await finger.down(180, 500);
  // Soon out of reach, beneath the explanation.
  await expect(page.getByText('Promos').last()).toBeAttached();
  await finger.up();
  await expect(page.getByRole('button', {name: 'FULL RULES'})).toBeVisible();
});
