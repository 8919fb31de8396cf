import {getBottomTabs, expect, ordinaryLatency, press, test} from './client';
import {draftSquad, openContestWithSquad} from './drafting';
import {getTouchPoint, createTouch} from './touch';

test.use({latency: ordinaryLatency});

test('a player drafts a squad from the lobby on, agrees to milestones that have moved, and finds the entry', async ({
  client,
  page,
  sandbox,
}) => {
  await client.open({signedInAs: 'ann', sdkResults: {'locationPermission.check': 'granted'}});
  await page.getByRole('tab', {name: 'More Games'}).click();
  await press(page, /^Trekline/);
  await expect(page.getByText('Win up to 20x Your Entry')).toBeVisible();
  await press(page, 'CLOSE');

  const league = (name: string) => page.getByRole('tab', {name}).last();
  await league('NFL').click();
  await expect(page.getByPlaceholder('Search NFL...').last()).toBeVisible();
  await league('NBA').click();
  await draftSquad(page);
  await expect(page.getByText('YOUR POINTS SQUAD:')).toBeVisible();
  await press(page, 'CONTINUE');
  await expect(page.getByRole('heading', {name: 'Review Entry'})).toBeVisible();
  await press(page, '$5');

  const [asked] = sandbox.control.getRequests('POST', '/api/v1/contests/trekline/entries/thresholds');
  const [questionId = ''] = Object.keys((asked!.body as {selections: object}).selections);
  sandbox.control.changeOdds({questionId, factor: 0.8});
  await expect(page.getByText('Milestones have Changed')).toBeVisible();
  await press(page, 'OK, I UNDERSTAND');
  await press(page, 'PLACE ENTRY');
  await expect(page.getByText(/successfully submitted/)).toBeVisible();
  await expect(page.getByRole('heading', {name: 'Review Entry'})).toBeHidden();
  await expect(page.getByText('YOUR POINTS SQUAD:')).toBeHidden();

  await page.goBack();
  await getBottomTabs(page).getByText('Entries').click();
  await expect(
    page
      .getByText(/Trekline|POINTS/)
      .locator('visible=true')
      .first(),
  ).toBeVisible();
});

test('who presses CONTINUE while the milestones are renewed goes on when they are there', async ({
  client,
  page,
  sandbox,
}) => {
  await openContestWithSquad(client, page);
  const way = page.getByRole('button', {name: 'CONTINUE'});
  await expect(way).toBeEnabled();

  const route = ['POST', '/api/v1/contests/:contestId/entries/thresholds'] as const;
  const [questionId = ''] = Object.keys(
    (sandbox.control.getRequests(...route)[0]!.body as {selections: object}).selections,
  );
  sandbox.control.mockNextResponse(...route, {delay: 1000});
  sandbox.control.changeOdds({questionId, factor: 0.8});
  await expect(way).toBeDisabled();
  await expect(way).toHaveCSS('opacity', '1');
  await page.touchscreen.tap(...(await getTouchPoint(way)));
  await expect(way).not.toHaveCSS('opacity', '1');
  const review = page.getByRole('heading', {name: 'Review Entry'});
  await expect(review).toBeVisible();
  await expect(page.getByText('Milestones have Changed')).toBeHidden();

  // The news may also come while the finger is down.
  await press(page, 'Close');
  await expect(review).toBeHidden();
  const finger = await createTouch(page);
  const place = await getTouchPoint(way);
  await expect(way).toBeEnabled();
  sandbox.control.mockNextResponse(...route, {delay: 1000});
  await finger.down(...place);
  sandbox.control.changeOdds({questionId, factor: 1.2});
  await expect(way).toBeDisabled();
  await finger.up();
  await expect(review).toBeVisible();
});
