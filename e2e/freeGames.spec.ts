import {getBottomTabs, expect, getField, press, test} from './client';
import {getTouchPoint} from './touch';

test('final scores are predicted, and changed from the entry in My Contests', async ({client, page}) => {
  await client.open({signedInAs: 'finn', edition: 'sports_tessel'});
  await page
    .getByRole('button', {name: /Call the final/})
    .last()
    .click();
  const up = page.getByRole('button', {name: / up$/});
  await up.first().click();
  await up.first().click();
  await press(page, 'SUBMIT PICKS');
  await expect(page.getByText('Your picks are in!')).toBeVisible();

  await getBottomTabs(page).nth(2).click();
  await page
    .getByText(/Final Whistle/)
    .last()
    .click();
  await expect(page.getByText('You are editing previously submitted picks.')).toBeVisible();
  await page
    .getByRole('button', {name: / down$/})
    .first()
    .click();
  await press(page, 'SUBMIT PICKS');
  await expect(page.getByText('Your picks are updated!')).toBeVisible();
});

test('questions lead on to the next open one, then to a summary that is sent', async ({
  client,
  page,
  sandbox,
}) => {
  await page.emulateMedia({reducedMotion: 'no-preference'});
  await client.open({signedInAs: 'finn', edition: 'sports_tessel'});
  await page
    .getByRole('button', {name: /Eight questions/})
    .last()
    .click();
  await expect(page.getByRole('button', {name: 'Question 1'})).toBeVisible();
  await expect(page.getByText('My Picks')).toBeHidden();
  for (const {quiz} of sandbox.world.freeContests.find('daily-quiz')!.questions) {
    await expect(page.getByRole('heading', {name: quiz!.title})).toBeVisible();
    if ('choices' in quiz!) {
      await press(page, new RegExp(`^${quiz.choices[0]}`));
      continue;
    }
    const number = getField(page, quiz!.title);
    await number.pressSequentially(String(quiz!.range?.end ?? 12));
    await number.press('Enter');
  }
  // The slow second half of a double tap falls on what sends them.
  const way = await getTouchPoint(page.getByRole('button', {name: 'CONTINUE'}));
  await page.touchscreen.tap(...way);
  await page.waitForTimeout(400);
  await page.touchscreen.tap(...way);
  await expect(page.getByText('Total points: 300')).toBeVisible();

  await press(page, 'Back');
  await press(page, 'RETURN TO PICKS');
  await client.openNotification({path: 'deposits'});
  await press(page, 'RETURN TO PICKS');
  await press(page, 'SUBMIT PICKS');
  await expect(page.getByText('Your picks are in!')).toBeVisible();
});
