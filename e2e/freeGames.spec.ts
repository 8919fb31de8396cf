/*
 * Plays two free games from the lobby to submitted picks. The first test submits predicted scores,
 * finds them again through the bottom tabs and changes them. The second takes the questions from
 * the sandbox's own data, so that it follows whatever the quiz contains, and then tries to leave
 * with the picks unsubmitted.
 */
import {getBottomTabs, expect, getField, press, test} from './client';
import {getTouchPoint} from './touch';

test('the player can predict final scores and change them later from My Contests', async ({client, page}) => {
  await client.open({signedInAs: 'finn', edition: 'sports_tessel'});
  await page
    .getByRole('button', {name: /Call the final/})
    .last()
    .click();
  const upButtons = page.getByRole('button', {name: / up$/});
  await upButtons.first().click();
  await upButtons.first().click();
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

test('a player who tries to leave a quiz can return to the unsubmitted picks and submit them', async ({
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
    // Waiting for the heading keeps the loop in step with the quiz; without it, an answer could go
    // to the question before.
    await expect(page.getByRole('heading', {name: quiz!.title})).toBeVisible();
    if ('choices' in quiz!) {
      await press(page, new RegExp(`^${quiz.choices[0]}`));
      continue;
    }
    const numberField = getField(page, quiz!.title);
    // Types the upper end of the range, or 12 if the question has none: a range that ends at 60
    // gives "60".
    await numberField.pressSequentially(String(quiz!.range?.end ?? 12));
    await numberField.press('Enter');
  }
  // The second tap of a slow double tap hits the button that submits the picks. The button must ignore it.
  const continueButton = await getTouchPoint(page.getByRole('button', {name: 'CONTINUE'}));
  await page.touchscreen.tap(...continueButton);
  await page.waitForTimeout(400);
  // Taps the same coordinates, not the CONTINUE button, and so hits whatever has taken its place.
  await page.touchscreen.tap(...continueButton);
  await expect(page.getByText('Total points: 300')).toBeVisible();

  // Leaves in two ways, by Back and by a notification that opens another screen. Both must offer
  // the way back to the picks.
  await press(page, 'Back');
  await press(page, 'RETURN TO PICKS');
  await client.openNotification({path: 'deposits'});
  await press(page, 'RETURN TO PICKS');
  await press(page, 'SUBMIT PICKS');
  await expect(page.getByText('Your picks are in!')).toBeVisible();
});
