/*
 * Follows a player from drafting a squad to placing an entry while milestones change underneath.
 * Both tests read a question ID from a thresholds request the app has sent, then change that
 * question's odds, so the change is certain to affect the squad. The second test also holds back
 * the refresh, which lets it press the button in the middle of loading.
 */
import {getBottomTabs, expect, pauseRequest, typicalLatency, press, test} from './client';
import {draftSquad, openContestWithSquad} from './drafting';
import {getTouchPoint} from './touch';

// With a realistic delay, loading states last long enough to matter.
test.use({latency: typicalLatency});

test('the player can draft a squad, accept changed milestones, and place an entry', async ({
  client,
  page,
  sandbox,
}) => {
  await client.open({signedInAs: 'ann', sdkResults: {'locationPermission.check': 'granted'}});
  await page.getByRole('tab', {name: 'More Games'}).click();
  await press(page, /^Trekline/);
  await expect(page.getByText('Win up to 20x Your Entry')).toBeVisible();
  await press(page, 'CLOSE');

  const getLeagueTab = (name: string) => page.getByRole('tab', {name}).last();
  await getLeagueTab('NFL').click();
  await expect(page.getByPlaceholder('Search NFL...').last()).toBeVisible();
  await getLeagueTab('NBA').click();
  await draftSquad(page);
  await expect(page.getByText('YOUR POINTS SQUAD:')).toBeVisible();
  await press(page, 'CONTINUE');
  await expect(page.getByRole('heading', {name: 'Review Entry'})).toBeVisible();
  await press(page, '$5');

  const [request] = sandbox.control.getRequests('POST', '/api/v1/contests/trekline/entries/thresholds');
  const {selections} = request!.body as {selections: object};
  // The keys of the selections are question IDs, and one changed question is enough. The default
  // only satisfies the type checker.
  const [questionId = ''] = Object.keys(selections);
  sandbox.control.changeOdds({questionId, factor: 0.8});
  await expect(page.getByText('Milestones have Changed')).toBeVisible();
  await press(page, 'OK, I UNDERSTAND');
  await press(page, 'PLACE ENTRY');
  await expect(page.getByText(/successfully submitted/)).toBeVisible();
  await expect(page.getByRole('heading', {name: 'Review Entry'})).toBeHidden();
  await expect(page.getByText('YOUR POINTS SQUAD:')).toBeHidden();

  // The entry must also be found later, in the list of entries, and not just in the success
  // message.
  await page.goBack();
  await getBottomTabs(page).getByText('Entries').click();
  await expect(
    page
      .getByText(/Trekline|POINTS/)
      .locator('visible=true')
      .first(),
  ).toBeVisible();
});

test('if the player presses CONTINUE while the milestones are refreshing, the review opens once they have loaded', async ({
  client,
  page,
  sandbox,
  touch,
}) => {
  await openContestWithSquad(client, page);
  const continueButton = page.getByRole('button', {name: 'CONTINUE'});
  await expect(continueButton).toBeEnabled();

  const thresholdsPath = '/api/v1/contests/trekline/entries/thresholds';
  const [request] = sandbox.control.getRequests('POST', thresholdsPath);
  const {selections} = request!.body as {selections: object};
  const [questionId = ''] = Object.keys(selections);
  // The request is paused before the odds change, since that change starts the refresh. In the
  // other order, the refresh might finish before the button is checked.
  const loadMilestones = await pauseRequest(page, thresholdsPath);
  sandbox.control.changeOdds({questionId, factor: 0.8});
  await expect(continueButton).toBeDisabled();
  // The button is disabled but doesn't look it, so a player would still press it.
  await expect(continueButton).toHaveCSS('opacity', '1');
  // Tapping at coordinates is necessary, because a tap through the locator would wait until the
  // button is enabled.
  await page.touchscreen.tap(...(await getTouchPoint(continueButton)));
  // The changed opacity shows that the press has been noticed and is waiting for the milestones.
  await expect(continueButton).not.toHaveCSS('opacity', '1');
  await loadMilestones();
  const review = page.getByRole('heading', {name: 'Review Entry'});
  await expect(review).toBeVisible();
  await expect(page.getByText('Milestones have Changed')).toBeHidden();

  // The milestones may also change while the finger is on the button.
  await press(page, 'Close');
  await expect(review).toBeHidden();
  // The point is measured in advance, which leaves less to do between pausing the request and
  // touching.
  const touchPoint = await getTouchPoint(continueButton);
  await expect(continueButton).toBeEnabled();
  const loadMilestonesAgain = await pauseRequest(page, thresholdsPath);
  // The touch starts on an enabled button and ends on a disabled one, and must still count as a
  // press.
  await touch.down(...touchPoint);
  sandbox.control.changeOdds({questionId, factor: 1.2});
  await expect(continueButton).toBeDisabled();
  await touch.up();
  await loadMilestonesAgain();
  await expect(review).toBeVisible();
});
