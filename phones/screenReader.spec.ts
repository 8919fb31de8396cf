/*
 * Checks what a screen reader would say, both as the spoken texts of the elements on the screen
 * and as the announcements that the phone collects. Since announcements are delayed, the tests
 * wait before they claim that nothing was said, and poll when they expect something. The payout
 * test is one long sequence in which each step relies on the entry amount and the odds left by the
 * previous one.
 */
import {setTimeout as wait} from 'node:timers/promises';

import {expect, test, type Phone} from './phone';

/** Waits longer than the app delays its announcements. */
const waitForAnnouncements = () => wait(1500);

/**
 * Spoken texts end with the role, as in "Under 1.8x, button", but `press` gets the name without
 * it. Throws if no such choice is on the screen, so wait for the list first.
 */
function pickFirstUnder(phone: Phone) {
  const spokenText: string = phone.player.getSpokenTexts().find((text: string) => text.startsWith('Under'));
  return phone.press(spokenText.replace(', button', ''));
}

/** Picks athletes from two teams, the minimum for an entry. */
async function makeTwoPicks(phone: Phone) {
  await phone.waitUntilVisible('Alternate Projections');
  await pickFirstUnder(phone);
  // Limits the list to another game. Without waiting for 'PAG' to disappear, the first "Under"
  // could still be the choice just picked, and pressing it again would remove the pick.
  await phone.press('GTW @ EMB');
  await phone.waitUntilHidden('PAG');
  await pickFirstUnder(phone);
}

test('the screen reader names the side and the current odds of each choice, and finds one close button in a drawer', async ({
  phone,
}) => {
  phone.start({signedInAs: 'ann'});
  await phone.waitUntilVisible('Alternate Projections');
  const spokenTexts: string[] = phone.player.getSpokenTexts();
  // A changed multiplier is spoken with the old one, for example "Over 2.5x instead of 2x,
  // button". The arrows and emoji on the screen must not be read out.
  expect(spokenTexts).toContainEqual(expect.stringMatching(/^Over [\d.]+x instead of [\d.]+x, button$/));
  expect(spokenTexts).toContainEqual(expect.stringMatching(/^Under [\d.]+x, button$/));
  expect(spokenTexts.join()).not.toMatch(/[↑↓🚀]/u);

  await phone.press('Alternate Projections');
  await phone.waitUntilVisible('Close');
  const closeButtons = phone.player.getSpokenTexts().filter((text: string) => text === 'Close, button');
  expect(closeButtons).toHaveLength(1);
  await phone.press('Close');
  await phone.waitUntilHidden('Close');

  phone.openModal('@multiLine/ftue');
  await expect.poll(() => phone.player.getSpokenTexts().join()).toContain('Pick your players');
});

test('the screen reader announces each error once, and only after the player stops typing', async ({
  phone,
  sandbox,
}) => {
  await phone.startAt('/?signedInAs=ann&screen=@wallet/depositFunds');
  await phone.waitUntilVisible('SAVED PAYMENT METHOD:');
  // While typing 50, the player passes through 5, which is below the minimum. The valid amount
  // follows before the delay ends, so nothing may be announced.
  for (const amount of ['5', '50']) await phone.fill('AMOUNT:', amount);
  await waitForAnnouncements();
  expect(phone.announcements).toEqual([]);
  // Both amounts are too low, but together they may cause only one announcement.
  for (const amount of ['5', '6']) await phone.fill('AMOUNT:', amount);
  await waitForAnnouncements();
  expect(phone.announcements).toEqual(['Min. deposit is $10']);

  phone.start();
  await makeTwoPicks(phone);
  await phone.waitUntilVisible('View Entry');
  // One failure wouldn't be enough, because the automatic retries and the press on RETRY must fail
  // too.
  sandbox.control.mockNextResponse('POST', '/api/v1/contests/:contestId/entries/prizes', {
    status: 500,
    times: 99,
  });
  await phone.press('View Entry');
  await phone.waitUntilVisible('RETRY');
  const getErrors = () => phone.announcements.filter(text => text.startsWith('Error Loading Entry'));
  await expect.poll(getErrors).toHaveLength(1);
  // In the meantime, the app retries automatically. These failures must not be announced.
  await waitForAnnouncements();
  await waitForAnnouncements();
  expect(getErrors()).toHaveLength(1);
  await phone.press('RETRY');
  await expect.poll(getErrors).toHaveLength(2);
});

test('the screen reader announces payout changes in the review, and the player pays for the announced payout', async ({
  phone,
  sandbox,
}) => {
  phone.start({signedInAs: 'ann'});
  phone.mockAllowedLocation();
  await makeTwoPicks(phone);
  await phone.press('View Entry');
  await phone.waitUntilVisible('$20');
  const getLastAnnouncement = () => phone.announcements.at(-1);
  const moveOdds = (factor: number) => {
    // Takes the question from the app's own state, so that the odds of a choice the player has
    // picked are the ones that change.
    const [{selections}]: any[] = Object.values(phone.getAppExport('store').getState().pickEm);
    sandbox.control.changeOdds({questionId: Object.keys(selections)[0]!, factor});
  };
  await waitForAnnouncements();
  moveOdds(0.95);
  await waitForAnnouncements();
  // Without an entry fee, there is no payout to announce.
  expect(phone.announcements).toEqual([]);

  await phone.press('$20');
  await expect.poll(getLastAnnouncement).toMatch(/^PAYOUT: \$/);
  moveOdds(0.95);
  const chooseAmountAgain =
    'The payout or the allowed entry amounts have changed. Please choose your amount again.';
  await expect.poll(getLastAnnouncement).toBe(chooseAmountAgain);

  // An amount chosen with the button had to be chosen again after the odds moved. A typed amount
  // stays, and the new payout is announced instead.
  await phone.fill('ENTRY AMOUNT:', '20');
  await expect.poll(getLastAnnouncement).toMatch(/^PAYOUT: \$/);
  // Old and new announcements both start with "PAYOUT: $", so only a comparison shows that the
  // payout has changed.
  const previousAnnouncement = getLastAnnouncement();
  moveOdds(0.95);
  await expect.poll(getLastAnnouncement).not.toBe(previousAnnouncement);
  const payout = getLastAnnouncement()!.replace('PAYOUT: ', '');
  expect(phone.player.isVisible(payout)).toBe(true);
  await waitForAnnouncements();
  expect(phone.announcements.filter(text => text.endsWith(payout))).toHaveLength(1);

  await phone.fill('ENTRY AMOUNT:', '9999');
  await expect.poll(getLastAnnouncement).toMatch(/^\$[\d,]+ MAX ENTRY: PAYOUT: \$/);
  await phone.fill('ENTRY AMOUNT:', '20');
  // The odds haven't moved since, so the same amount must lead to the same payout.
  await expect.poll(getLastAnnouncement).toBe(`PAYOUT: ${payout}`);
  const submitRequest = ['POST', '/api/v5/contests/:contestId/entries'] as const;
  // Holds the response back for two seconds, which leaves time to move the odds while the entry is
  // being submitted.
  sandbox.control.mockNextResponse(...submitRequest, {delay: 2000});
  let previousCount = phone.announcements.length;
  await phone.press('PLACE ENTRY');
  await phone.press('ALLOW');
  // Moving the odds before the request has arrived would test a change in the review instead of a
  // rejected entry.
  await expect.poll(() => sandbox.control.getRequests(...submitRequest)).toHaveLength(1);
  moveOdds(0.95);
  // Reads `previousCount` at each call, so raising it later makes the same function skip
  // everything announced until then.
  const getNewAnnouncements = () => phone.announcements.slice(previousCount);
  await expect
    .poll(getNewAnnouncements)
    .toEqual([expect.stringContaining('odds movement'), chooseAmountAgain]);

  // The rejection cleared the amount, so it must be chosen again before the second attempt.
  await phone.press('$20');
  await expect.poll(getLastAnnouncement).toMatch(/^PAYOUT: \$/);
  previousCount = phone.announcements.length;
  await phone.press('PLACE ENTRY');
  await expect
    .poll(getNewAnnouncements)
    .toEqual([expect.stringMatching(/^Your entry was successfully submitted\./)]);
});
