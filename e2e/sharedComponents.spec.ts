/*
 * Tests reusable components mostly on gallery pages, which the sandbox opens by name without going
 * through the app's normal screens. Many checks compare two states of one element, such as its
 * markup, its pixels or its attribute before and after an action. Gestures come from the mouse
 * wheel, drags and single keys, so the components receive real browser events. Fixed pauses stand
 * where an animation has to finish before the next measurement.
 */
import type {Locator} from '@playwright/test';

import {expect, press, test} from './client';

test('a carousel snaps to whole pages and cards, and its dots show the current page', async ({
  page,
  sandbox,
}) => {
  await page.goto(`${sandbox.url}?gallery=Motion`);
  const dots = page.getByRole('img', {name: /^Page/});
  await expect(dots).toHaveCount(2);

  // Each number is both the width of a page and the expected offset after one swipe. Scrolling 260
  // pixels passes the middle of either page, so the carousel must snap on to 375 or 351 instead of
  // back to 0.
  for (const [index, pageWidth] of [375, 351].entries()) {
    // The scroll view has no name of its own and is found as the element just before its dots.
    const scrollView = dots.nth(index).locator('xpath=preceding-sibling::*[1]');
    await scrollView.hover();
    await page.mouse.wheel(260, 0);
    await expect(dots.nth(index)).toHaveAccessibleName('Page 2 of 3');
    await expect.poll(() => scrollView.evaluate(element => element.scrollLeft)).toBe(pageWidth);
  }
});

test('a carousel pauses the looping animations of hidden pages', async ({page, sandbox}) => {
  await page.goto(`${sandbox.url}?signedInAs=ann&screen=@onboarding/welcomeModal`);
  const scrollView = page.getByRole('img', {name: /^Page . of 4/}).locator('xpath=preceding-sibling::*[1]');
  const isAnimating = (pageIndex: number) =>
    scrollView.evaluate(async (element, index) => {
      const animation = element.querySelectorAll('svg[preserveAspectRatio]')[index];
      // An animation that runs changes its markup between two looks half a second apart. If there
      // is no SVG at this index, the result is undefined, so a missing page can't pass as a paused
      // one.
      const initialFrame = animation?.innerHTML;
      await new Promise(resolve => setTimeout(resolve, 500));
      return animation && animation.innerHTML !== initialFrame;
    }, pageIndex);
  await expect.poll(() => isAnimating(0)).toBe(true);
  expect(await isAnimating(1)).toBe(false);

  await scrollView.hover();
  await page.mouse.wheel(260, 0);
  await expect.poll(() => isAnimating(1)).toBe(true);
  await expect.poll(() => isAnimating(0)).toBe(false);
});

test('a phone field ignores letters, removes a pasted country code, and can be edited in the middle', async ({
  page,
  sandbox,
}) => {
  await page.goto(`${sandbox.url}?gallery=Inputs`);
  const phone = page.getByRole('textbox', {name: 'Phone', exact: true});
  // Without the letter, eleven digits remain. The field keeps the first ten, 5550100199, and drops
  // the last 9.
  await phone.pressSequentially('555a01001999');
  await expect(phone).toHaveValue('(555) 010-0199');
  // Five presses must remove five digits, 5550100199 to 55501, without one being lost on the
  // hyphen.
  for (let i = 0; i < 5; i++) await phone.press('Backspace');
  await expect(phone).toHaveValue('(555) 01');
  await phone.fill('+1 555-010-0142');
  await expect(phone).toHaveValue('(555) 010-0142');

  // Six steps left put the cursor before "0-0142". The two deletions remove 1 and 0, then 3 and 4
  // take their place, and x is ignored. This works only if the cursor keeps its position whenever
  // the number is formatted again.
  for (let i = 0; i < 6; i++) await phone.press('ArrowLeft');
  for (const key of ['Backspace', 'Backspace', '3', '4', 'x']) await phone.press(key);
  await expect(phone).toHaveValue('(555) 340-0142');
});

test("the focus ring of a text field doesn't cover the error border", async ({page, sandbox}) => {
  await page.goto(`${sandbox.url}?gallery=Inputs`);
  const field = page.getByRole('textbox', {name: 'Error'});
  await field.scrollIntoViewIfNeeded();
  const {x, y, height} = (await field.boundingBox())!;
  // The clip is two pixels wide and one high, at the middle of the left edge, so it captures the
  // border and none of the text.
  const captureBorder = () => page.screenshot({clip: {x, y: y + height / 2, width: 2, height: 1}});
  const unfocusedBorder = await captureBorder();
  await field.focus();
  expect(await captureBorder()).toEqual(unfocusedBorder);
});

test('the space bar toggles a focused checkbox or switch, and selects a focused tab', async ({
  page,
  sandbox,
}) => {
  // Locators are resolved only when used, so they can be created before their gallery page is
  // open.
  for (const [group, control, state] of [
    ['Inputs', page.getByRole('checkbox', {name: 'Disagree'}), 'aria-checked'],
    ['Buttons', page.getByRole('switch'), 'aria-checked'],
    ['Tabs', page.getByRole('tab', {name: 'BIG SPINS'}), 'aria-selected'],
  ] as const) {
    await page.goto(`${sandbox.url}?gallery=${group}`);
    const initialState = await control.getAttribute(state);
    await control.press('Space');
    // The expected value is the opposite of the initial one, so the gallery may start a control in
    // either state.
    await expect(control).toHaveAttribute(state, initialState === 'true' ? 'false' : 'true');
  }
});

test('a banner closes when it is dragged up far enough, and a drawer when it is dragged down far enough', async ({
  page,
  sandbox,
}) => {
  const drag = async (message: Locator, distance: number) => {
    const {x, y} = (await message.boundingBox())!;
    await page.mouse.move(x + 5, y + 5);
    await page.mouse.down();
    // Intermediate steps produce a series of move events, as a real drag does, instead of one
    // jump.
    await page.mouse.move(x + 5, y + 5 + distance, {steps: 6});
    await page.mouse.up();
    // Waits until the element has either sprung back or closed.
    await page.waitForTimeout(800);
  };
  await page.goto(`${sandbox.url}?gallery=Messages`);

  // The two distances enclose each threshold: the banner stays after 25 pixels up and closes after
  // 32, the drawer stays after 70 down and closes after 80. The short drag comes first because the
  // message must still be there for the long one.
  for (const [opener, message, shortDistance, sufficientDistance] of [
    ['ERROR', page.getByText('Inadequate Permissions'), -25, -32],
    ['DRAWER', page.getByText('Pull me down'), 70, 80],
  ] as const) {
    await press(page, opener);
    await page.waitForTimeout(800);
    await drag(message, shortDistance);
    await expect(message).toBeInViewport();
    await drag(message, sufficientDistance);
    await expect(message).toBeHidden();
  }
});

test('double-tapping the support link in a popup opens only one support page', async ({page, sandbox}) => {
  await page.goto(`${sandbox.url}?gallery=Messages`);
  await press(page, 'MORE THAN FITS');
  await page.getByRole('link', {name: 'contact support'}).dblclick();
  // A single press must be enough. A second support page would still be open and would count as a
  // dialog below.
  await press(page, 'Close');
  await expect(page.getByRole('button', {name: 'MORE THAN FITS'})).toBeInViewport();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test("an SVG with a fractional size isn't clipped at its edges", async ({page, sandbox}) => {
  await page.goto(`${sandbox.url}?gallery=Icons`);
  const icon = page.getByText('ZarnName').first().locator('..');
  const screenshot = await icon.screenshot();
  // Showing the overflow reveals whatever was cut off, so identical screenshots mean that nothing
  // was.
  await page.addStyleTag({content: 'svg {overflow: visible !important}'});
  const unclippedScreenshot = await icon.screenshot();
  expect(screenshot.equals(unclippedScreenshot)).toBe(true);
});

test('the app stays usable after a popup and a modal have thrown errors while rendering', async ({
  page,
  sandbox,
}) => {
  await page.goto(`${sandbox.url}?gallery=Messages`);
  await press(page, 'A POPUP');
  await press(page, 'A MODAL');
  await press(page, 'TRY AGAIN');
  await press(page, 'CLOSE');
  await press(page, 'TWO BUTTONS');
  await expect(page.getByRole('alertdialog')).toBeVisible();
});

test('the close button of a modal is below the status bar', async ({page, sandbox, devTools}) => {
  // The inset is set before the page loads, so the modal is laid out with it from the start.
  await devTools.send('Emulation.setSafeAreaInsetsOverride', {insets: {top: 47}});
  await page.goto(`${sandbox.url}?gallery=Messages`);
  await press(page, 'RULES');
  const close = page.getByRole('button', {name: 'Close'});
  await expect.poll(async () => (await close.boundingBox())?.y).toBeGreaterThanOrEqual(47);
});

test('a profile photo from the library is cropped to a square and uploaded as a JPEG', async ({
  page,
  sandbox,
}) => {
  const uploads: Buffer[] = [];
  await page.route('**/images/profile', async route => {
    uploads.push(route.request().postDataBuffer()!);
    await route.fulfill({json: {publicUrl: '/avatars/new.png'}});
  });
  await page.goto(`${sandbox.url}?gallery=Images`);
  await press(page, /Upload a New Profile Picture/);
  // The wait has to begin before the press, or the event could fire unnoticed.
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'PHOTO LIBRARY');
  await (await chooser).setFiles('src/assets/players/player.png');
  await expect(page.getByRole('alert')).toContainText('Successfully Updated');

  const upload = uploads[0]!;
  const jpegHeader = Buffer.from([0xff, 0xd8, 0xff]);
  // The request body may contain other data before the file, so the photo is cut out from its JPEG
  // header. If there is no header, only the last byte is left and decoding fails.
  const photo = upload.subarray(upload.indexOf(jpegHeader));
  // The bytes travel to the page as a plain array of numbers and become a typed array there,
  // because the browser does the decoding.
  const size = await page.evaluate(
    async bytes => {
      const {width, height} = await createImageBitmap(new Blob([new Uint8Array(bytes)]));
      return {width, height};
    },
    [...photo],
  );
  expect(size).toEqual({width: 400, height: 400});
});
