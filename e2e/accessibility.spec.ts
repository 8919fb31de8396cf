/*
 * Opens each bottom tab and then the deposit screen as a signed-in player, and checks each for
 * accessibility violations once its content is visible.
 */
import {expectNoAccessibilityViolations} from './accessibility';
import {getBottomTabs, expect, test} from './client';

test('the bottom tabs and the deposit screen have no accessibility violations', async ({client, page}) => {
  await client.open({signedInAs: 'cleo'});
  for (const [tab, text] of Object.entries({
    "Pick 'Em": 'INCREASED PAYOUT',
    'More Games': 'LEVEL 7',
    Entries: 'LIVE',
    'Recent Wins': 'SPIN:',
    Promos: 'LIMITED TIME',
  })) {
    await getBottomTabs(page).getByText(tab).click();
    await expect(page.getByText(text).locator('visible=true').first()).toBeVisible();
    // This is a soft assertion, so the loop still checks the remaining tabs after a violation.
    await expectNoAccessibilityViolations(page);
  }
  await client.open({signedInAs: 'cleo', screen: '@wallet/depositFunds'});
  await expect(page.getByText('MOST POPULAR')).toBeVisible();
  await expectNoAccessibilityViolations(page);
});
