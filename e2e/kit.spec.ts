/*
 * Tries out single interface components, mostly on gallery pages that show them without the rest
 * of the app. Real input such as wheel, keys, drags and file choice goes in, and the outcome is
 * measured on the element itself: scroll positions, field values, accessible states or pixels. The
 * tests share no state, and each one opens the page it needs. Emulation and request handlers are
 * set up before the step that depends on them.
 */
import type {Locator} from '@playwright/test';

import {expect, press, test} from './client';

test('a carousel stops at whole pages and cards, and its dots follow', async ({page, sandbox}) => {
  await page.goto(`${sandbox.url}?gallery=Motion`);
  const dots = page.getByRole('img', {name: /^Page/});
  await expect(dots).toHaveCount(2);

  // The numbers are the resting positions of the second page in each carousel. The wheel moves 260
  // pixels, which is more than half of 375 and of 351, so the strip has to settle on the next page
  // and not stay at 260.
  for (const [index, expected] of [375, 351].entries()) {
    // On this axis, [1] is the nearest sibling before the dots, which is the scrolling strip.
    const strip = dots.nth(index).locator('xpath=preceding-sibling::*[1]');
    await strip.hover();
    await page.mouse.wheel(260, 0);
    await expect(dots.nth(index)).toHaveAccessibleName('Page 2 of 3');
    await expect.poll(() => strip.evaluate(element => element.scrollLeft)).toBe(expected);
  }
});

test('an endless animation rests while its page of a carousel is out of sight', async ({page, sandbox}) => {
  await page.goto(`${sandbox.url}?signedInAs=ann&screen=@onboarding/welcomeModal`);
  const strip = page.getByRole('img', {name: /^Page . of 4/}).locator('xpath=preceding-sibling::*[1]');
  // Compares the markup of one picture at two moments half a second apart. If there is no such
  // picture, the result is undefined, which is neither true nor false, so a missing picture cannot
  // pass as a resting one.
  const movesOn = (index: number) =>
    strip.evaluate(async (element, place) => {
      const picture = element.querySelectorAll('svg[preserveAspectRatio]')[place];
      const before = picture?.innerHTML;
      await new Promise(resolve => setTimeout(resolve, 500));
      return picture && picture.innerHTML !== before;
    }, index);
  await expect.poll(() => movesOn(0)).toBe(true);
  // Checked once the first picture is known to move, so the second is not resting merely because
  // the page is still loading.
  expect(await movesOn(1)).toBe(false);

  await strip.hover();
  await page.mouse.wheel(260, 0);
  await expect.poll(() => movesOn(1)).toBe(true);
  await expect.poll(() => movesOn(0)).toBe(false);
});

test('a phone number is corrected from its end, and takes a pasted country code', async ({page, sandbox}) => {
  await page.goto(`${sandbox.url}?gallery=Inputs`);
  const phone = page.getByRole('textbox', {name: 'Phone', exact: true});
  // The letter is dropped, which leaves eleven digits, 55501001999. The field keeps the first ten.
  await phone.pressSequentially('555a01001999');
  await expect(phone).toHaveValue('(555) 010-0199');
  // Each press removes one digit and the punctuation costs no extra press: 5550100199 loses five
  // digits and 55501 remains.
  for (let i = 0; i < 5; i++) await phone.press('Backspace');
  await expect(phone).toHaveValue('(555) 01');
  await phone.fill('+1 555-010-0142');
  await expect(phone).toHaveValue('(555) 010-0142');

  // Six steps from the end put the cursor behind "(555) 01". The two deletions take the 1 and the
  // 0, then 3 and 4 go in at the same place and the x is ignored. This fails if formatting makes
  // the cursor jump to the end.
  for (let i = 0; i < 6; i++) await phone.press('ArrowLeft');
  for (const key of ['Backspace', 'Backspace', '3', '4', 'x']) await phone.press(key);
  await expect(phone).toHaveValue('(555) 340-0142');
});

test('the focus leaves an error in sight', async ({page, sandbox}) => {
  await page.goto(`${sandbox.url}?gallery=Inputs`);
  const field = page.getByRole('textbox', {name: 'Error'});
  await field.scrollIntoViewIfNeeded();
  const {x, y, height} = (await field.boundingBox())!;
  // A clip of 2 by 1 pixels at the left edge, halfway down, shows the border and leaves out the
  // text and cursor. Equal images mean that the focus has not recoloured the error.
  const border = () => page.screenshot({clip: {x, y: y + height / 2, width: 2, height: 1}});
  const before = await border();
  await field.focus();
  expect(await border()).toEqual(before);
});

test('the space bar presses what is chosen with it', async ({page, sandbox}) => {
  for (const [group, control, state] of [
    ['Inputs', page.getByRole('checkbox', {name: 'Disagree'}), 'aria-checked'],
    ['Buttons', page.getByRole('switch'), 'aria-checked'],
    ['Tabs', page.getByRole('tab', {name: 'BIG SPINS'}), 'aria-selected'],
  ] as const) {
    await page.goto(`${sandbox.url}?gallery=${group}`);
    // The expected state is derived from the current one, so the test does not depend on how the
    // gallery presets a control.
    const before = await control.getAttribute(state);
    await control.press('Space');
    await expect(control).toHaveAttribute(state, before === 'true' ? 'false' : 'true');
  }
});

test('a banner is pushed away and a drawer pulled down by a drag that is long enough', async ({
  page,
  sandbox,
}) => {
  // A positive distance drags down and a negative one up. The movement is split into steps so that
  // the page sees a drag and not a single jump.
  const drag = async (message: Locator, distance: number) => {
    const {x, y} = (await message.boundingBox())!;
    await page.mouse.move(x + 5, y + 5);
    await page.mouse.down();
    await page.mouse.move(x + 5, y + 5 + distance, {steps: 6});
    await page.mouse.up();
    // What is let go springs back within this time, or is gone.
    await page.waitForTimeout(800);
  };
  await page.goto(`${sandbox.url}?gallery=Messages`);

  // Each pair encloses the limit: the banner stays after 25 pixels up and goes after 32, and the
  // drawer stays after 70 down and goes after 80. The short drag comes first, as it must leave the
  // message in place for the second.
  for (const [opener, message, tooShort, enough] of [
    ['ERROR', page.getByText('Inadequate Permissions'), -25, -32],
    ['DRAWER', page.getByText('Pull me down'), 70, 80],
  ] as const) {
    await press(page, opener);
    await page.waitForTimeout(800);
    await drag(message, tooShort);
    await expect(message).toBeInViewport();
    await drag(message, enough);
    await expect(message).toBeHidden();
  }
});

test('support, asked for twice in a popup, opens one page that the player sees', async ({page, sandbox}) => {
  await page.goto(`${sandbox.url}?gallery=Messages`);
  await press(page, 'MORE THAN FITS');
  await page.getByRole('link', {name: 'contact support'}).dblclick();
  await press(page, 'Close');
  await expect(page.getByRole('button', {name: 'MORE THAN FITS'})).toBeInViewport();
  // Closing once has to be enough. A second support page from the double click would still be open
  // here.
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a picture that ends between two pixels is drawn whole', async ({page, sandbox}) => {
  await page.goto(`${sandbox.url}?gallery=Icons`);
  const picture = page.getByText('ZarnName').first().locator('..');
  const asShown = await picture.screenshot();
  // If the edge of the svg cut anything off, this style would reveal it and the two screenshots
  // would differ.
  await page.addStyleTag({content: 'svg {overflow: visible !important}'});
  expect(asShown.equals(await picture.screenshot())).toBe(true);
});

test('what fails while it is drawn takes nothing else along', async ({page, sandbox}) => {
  await page.goto(`${sandbox.url}?gallery=Messages`);
  await press(page, 'A POPUP');
  await press(page, 'A MODAL');
  await press(page, 'TRY AGAIN');
  await press(page, 'CLOSE');
  await press(page, 'TWO BUTTONS');
  await expect(page.getByRole('alertdialog')).toBeVisible();
});

test('the close button of a modal lies below the status bar', async ({page, context, sandbox}) => {
  const phone = await context.newCDPSession(page);
  // Set before the page loads, so that the layout has the inset from the start. The button must
  // then begin at 47 pixels or lower.
  await phone.send('Emulation.setSafeAreaInsetsOverride', {insets: {top: 47}});
  await page.goto(`${sandbox.url}?gallery=Messages`);
  await press(page, 'RULES');
  const close = page.getByRole('button', {name: 'Close'});
  await expect.poll(async () => (await close.boundingBox())?.y).toBeGreaterThanOrEqual(47);
});

test('a photo from the library is cut to a square and sent as a JPEG', async ({page, sandbox}) => {
  const uploads: Buffer[] = [];
  await page.route('**/images/profile', async route => {
    uploads.push(route.request().postDataBuffer()!);
    await route.fulfill({json: {publicUrl: '/avatars/new.png'}});
  });
  await page.goto(`${sandbox.url}?gallery=Images`);
  await press(page, /Upload a New Profile Picture/);
  // The wait starts before the press and is awaited afterwards, because the chooser may open
  // before a later listener is ready.
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'PHOTO LIBRARY');
  await (await chooser).setFiles('src/assets/players/player.png');
  await expect(page.getByRole('alert')).toContainText('Successfully Updated');

  // The request body has other data in front of the photo, so it is cut at the three bytes with
  // which a JPEG begins. If they are missing, indexOf returns -1, a single byte is left, and
  // decoding it below fails the test.
  const photo = uploads[0]!.subarray(uploads[0]!.indexOf(Buffer.from([0xff, 0xd8, 0xff])));
  // The browser decodes the image. The bytes travel as a plain array of numbers, because arguments
  // to the page have to be serializable.
  const size = await page.evaluate(
    async bytes => {
      const {width, height} = await createImageBitmap(new Blob([new Uint8Array(bytes)]));
      return {width, height};
    },
    [...photo],
  );
  expect(size).toEqual({width: 400, height: 400});
});
