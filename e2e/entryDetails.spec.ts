import {getBottomTabs, expect, press, test, type Client} from './client';

async function openFreeEntry(client: Client) {
  await client.open({signedInAs: 'cleo', edition: 'sports_tessel'});
  await getBottomTabs(client.page).getByText('Entries').click();
  await client.page
    .getByRole('button', {name: /The Daily Eight.*LIVE/})
    .first()
    .click();
}

test('from an entry to its standings, to the entry of another player, and all the way back', async ({
  client,
  page,
}) => {
  await openFreeEntry(client);
  await expect(page.getByText('My Score*: 0 / 80 pts')).toBeVisible();

  // Nobody has points yet, so all have the same.
  await page.getByRole('button', {name: /0pts/}).click();
  await page.getByRole('button', {name: 'FlexFaye', exact: true}).click();
  await expect(page.getByText('POINTS', {exact: true})).toBeVisible();

  // The same screen is open twice: only the upper one closes.
  await press(page, 'Close');
  await expect(page.getByText('POINTS', {exact: true})).toBeHidden();
  await expect(page.getByText('0 Point Entries')).toBeVisible();
  await press(page, 'Back');
  await expect(page.getByText('My Score*: 0 / 80 pts')).toBeVisible();
  await press(page, 'Close');
  await expect(page.getByText('OPEN ENTRIES')).toBeVisible();
});

test('a contest that ends leaves its player where they were reading', async ({client, page, sandbox}) => {
  await openFreeEntry(client);
  await page.getByRole('button', {name: /Biggest win/}).click();
  const standings = page.getByText('Standings', {exact: true});
  await standings.scrollIntoViewIfNeeded();

  sandbox.control.advanceClock({hours: 12});
  await expect(page.getByText('My Score: 0 / 80 pts')).toBeVisible();
  await expect(page.getByRole('button', {name: /Biggest win/})).toHaveAttribute('aria-expanded', 'true');
  await expect(standings).toBeInViewport();
});

test('an open entry moves while its games run, and ends with what it has come to', async ({
  client,
  page,
  sandbox,
}) => {
  await client.open({signedInAs: 'cleo'});
  await getBottomTabs(page).getByText('Entries').click();
  await page
    .getByRole('button', {name: /Pick 'Em.*LIVE/})
    .first()
    .click();
  const modal = page.getByRole('button', {name: 'Share'});
  await expect(modal).toBeVisible();
  await expect(page.getByText(/^\d+%$/).last()).toBeVisible();
  sandbox.control.advanceClock({hours: 12});
  await expect(page.getByText(/^\d+%$/)).toHaveCount(0);
  await expect(page.getByText('Final').last()).toBeVisible();
  await expect(modal).toBeVisible();
});
