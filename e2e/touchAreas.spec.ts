import {press, test} from './client';
import {expectLargeControls} from './touchAreas';

for (const width of [320, 360]) {
  test.describe(`on a phone ${width} wide a finger can hit everything`, () => {
    test.use({viewport: {width, height: 640}});

    test('that a visitor meets', async ({client, page}) => {
      await client.open();
      await press(page, 'LOG IN');
      await page.getByRole('tab', {name: 'EMAIL ADDRESS'}).last().click();
      await page.getByText('Forgot Password?').waitFor();
      await expectLargeControls(page.locator('body'));
    });

    test('that a player meets', async ({client, page}) => {
      await client.open({signedInAs: 'ann@example.test'});
      await press(page, 'Profile');
      await press(page, 'Change Your Username');
      await page.getByText('Generate Username').waitFor();
      await expectLargeControls(page.locator('body'));
    });
  });
}
