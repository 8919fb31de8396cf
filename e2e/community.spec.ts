/*
 * Opens the Recent Wins tab and checks which analytics events follow from viewing entries, and how
 * one button reloads both lists after a failure. The first test reads the SDK calls that the
 * sandbox has recorded, and the second shapes the responses of the community route through
 * `sandbox.control`.
 */
import {getBottomTabs, expect, press, test} from './client';

test("the Recent Wins tab logs an analytics event when the player views another player's entry", async ({
  client,
  page,
}) => {
  await client.open({signedInAs: 'cleo'});
  await getBottomTabs(page).filter({hasText: 'Recent Wins'}).click();
  const tab = (name: string) => page.getByRole('tab', {name, exact: true}).filter({visible: true});
  await expect(tab('BIG SPINS')).toHaveAttribute('aria-selected', 'true');
  await tab("PICK 'EM WINS").click();
  await expect(tab("PICK 'EM WINS")).toHaveAttribute('aria-selected', 'true');
  await expect(page.getByRole('heading', {name: "PICK 'EM WINS"})).toBeInViewport();

  const openEntry = async (player: string) => {
    await page.getByRole('button', {name: player}).filter({visible: true}).first().click();
    await press(page, 'Close');
  };
  // Keeps the event name, which is the first argument of each call. Calls add up over the test, so
  // a later expectation repeats the earlier events.
  const getViewEvents = async () =>
    (await client.getCalls('analytics.logEvent'))
      .map(([name]) => name)
      .filter(name => String(name).startsWith('view_recent'));
  // The player is signed in as Cleo, so this is her own entry and must not log an event.
  await openEntry('Cleo');
  expect(await getViewEvents()).toEqual([]);
  await openEntry('SpinDoctor');
  expect(await getViewEvents()).toEqual(['view_recent_wins_entry']);

  await tab('BIG SPINS').click();
  await expect(tab('BIG SPINS')).toHaveAttribute('aria-selected', 'true');
  await openEntry('CurveballKit');
  expect(await getViewEvents()).toEqual(['view_recent_wins_entry', 'view_recent_spins_entry']);
  await press(page, /^PLAY & SPIN UP TO [\d,]+X$/);
  await expect(getBottomTabs(page)).toHaveCount(0);
});

test('if both lists of the Recent Wins tab fail to load, a single button retries both', async ({
  client,
  page,
  sandbox,
}) => {
  sandbox.control.mockNextResponse('GET', '/api/v1/community/:what', {status: 503, times: 9});
  await client.open({signedInAs: 'ann'});
  await getBottomTabs(page).filter({hasText: 'Recent Wins'}).click();
  const retryButton = page.getByRole('button', {name: 'TRY AGAIN'});
  await expect(retryButton).toHaveCount(1);

  // Failures left over from the nine above would also answer the retry. The new delay keeps the
  // loading state on screen long enough to be counted.
  sandbox.control.clearResponseMocks();
  sandbox.control.mockNextResponse('GET', '/api/v1/community/:what', {delay: 1000, times: 2});
  await retryButton.click();
  await expect(page.getByLabel('Loading').filter({visible: true})).toHaveCount(1);
  await expect(page.getByRole('heading', {name: "PICK 'EM WINS"})).toBeVisible();
});
