/*
 * Brings the app to a number of screens at widths of 320 and 360 pixels and measures the controls
 * there. Each test navigates first, then waits for something that belongs to the screen it is
 * after, and calls `expectLargeTouchTargets` last. That wait is essential: the check looks for an
 * empty list of small controls, so a page that has rendered none yet would pass at once.
 */
import {fill, press, test} from './client';
import {expectLargeTouchTargets} from './touchAreas';

// Each test checks only the last screen, because covered screens stay in the DOM and are checked with it.
for (const width of [320, 360]) {
  test.describe(`on a ${width}-pixel-wide phone, all controls are large enough to tap`, () => {
    test.use({viewport: {width, height: 640}});

    test('in the component gallery', async ({page, sandbox}) => {
      await page.goto(`${sandbox.url}?gallery=Everything`);
      await page.getByText('Notices of the law').waitFor();
      await expectLargeTouchTargets(page.getByRole('main'));
    });

    test('during sign-up', async ({client, page}) => {
      await client.open();
      await fill(page, 'YOUR PHONE NUMBER', '(201) 555-7000');
      await press(page, 'SIGN UP');
      await fill(page, 'CODE', '123456');
      await fill(page, 'YOUR USERNAME', 'newcomer');
      await press(page, 'Continue');
      await page.getByRole('button', {name: 'Skip'}).waitFor();
      await expectLargeTouchTargets(page.locator('body'));
    });

    test('during a password reset', async ({client, page}) => {
      await client.open();
      await press(page, 'LOG IN');
      // Covered screens stay in the DOM, so several tabs can have this name. `last()` picks one,
      // where a plain locator would fail on more than one match.
      await page.getByRole('tab', {name: 'EMAIL ADDRESS'}).last().click();
      await page.getByText('Forgot Password?').click();
      await fill(page, 'YOUR EMAIL', 'ann@example.test');
      await press(page, 'SEND RESET INSTRUCTIONS');
      await page.getByLabel('ENTER YOUR EMAIL CODE HERE').waitFor();
      await expectLargeTouchTargets(page.locator('body'));
    });

    test('in the profile and on the screens that it opens', async ({client, page}) => {
      await client.open({signedInAs: 'ben'});
      await press(page, 'Profile');
      for (const modal of ['Change Your Username', 'Add Phone Number', 'Contact Customer Support']) {
        await press(page, modal);
        await page.getByRole('button', {name: 'Close', exact: true}).waitFor();
        // The expectation is soft, so a small control in one modal is reported and the loop still
        // goes on to the next.
        await expectLargeTouchTargets(page.locator('body'));
        await press(page, 'Close');
        // Without this wait, the next round could find the Close button of the modal that is still
        // leaving, and measure too early.
        await page.getByRole('button', {name: 'Close', exact: true}).waitFor({state: 'hidden'});
      }
      await press(page, 'More');
      await press(page, 'About Zarn');
      await page.getByRole('img', {name: 'Zarn Entertainment'}).waitFor();
      await expectLargeTouchTargets(page.locator('body'));
    });

    test('in the notification prompt', async ({client, page}) => {
      await client.open({signedInAs: 'ann', screen: '@helpCenter/requestPushNotificationPermissions'});
      await page.getByRole('button', {name: 'ALLOW'}).waitFor();
      await expectLargeTouchTargets(page.locator('body'));
    });
  });
}
