/*
 * Checks what a screen reader would tell the player. `phone.player.listen()` gives the texts of
 * the current screen, with a button's role after its label, while `phone.announcements` collects
 * what the app reads out by itself. Announcements wait until the content has come to rest, so the
 * tests pause before they count them.
 */
import {expect, test, type Phone} from './phone';

/** Long enough for what has come to rest to be read out. */
const aWhile = () => new Promise(resolve => setTimeout(resolve, 1500));

/**
 * Presses the first matching text by its label: "Under 1.5x, button" becomes "Under 1.5x". Throws
 * if nothing matches.
 */
const pick = (phone: Phone, side: RegExp) =>
  phone.press(
    phone.player
      .listen()
      .find((heard: string) => side.test(heard))!
      .replace(', button', ''),
  );

test('who hears the screen knows the sides of a line and which price holds, and finds one way out of a drawer', async ({
  phone,
}) => {
  phone.start({signedInAs: 'ann'});
  await phone.sees('Alternate Projections');
  const heard = phone.player.listen();
  expect(heard).toContainEqual(expect.stringMatching(/^Over [\d.]+x instead of [\d.]+x, button$/));
  expect(heard).toContainEqual(expect.stringMatching(/^Under [\d.]+x, button$/));
  expect(heard.join()).not.toMatch(/[↑↓🚀]/u);

  await phone.press('Alternate Projections');
  await phone.sees('Close');
  expect(phone.player.listen().filter((heard: string) => heard === 'Close, button')).toHaveLength(1);
  await phone.press('Close');
  await phone.misses('Close');

  phone.open('@multiLine/ftue');
  await expect.poll(() => phone.player.listen().join()).toContain('Pick your players');
});

test('errors within a page are read out once each, when they have come to rest', async ({phone, sandbox}) => {
  await phone.startAt('/?signedInAs=ann&screen=@wallet/depositFunds');
  await phone.sees('SAVED PAYMENT METHOD:');
  // The 5 is below the minimum, but 50 replaces it before it comes to rest, so nothing is
  // announced.
  for (const amount of ['5', '50']) await phone.fill('AMOUNT:', amount);
  await aWhile();
  expect(phone.announcements).toEqual([]);
  // Both amounts are too low, yet only one announcement follows.
  for (const amount of ['5', '6']) await phone.fill('AMOUNT:', amount);
  await aWhile();
  expect(phone.announcements).toEqual(['Min. deposit is $10']);

  phone.start();
  await phone.sees('Alternate Projections');
  await pick(phone, /^Under/);
  await phone.press('GTW @ EMB');
  await phone.misses('PAG');
  await pick(phone, /^Under/);
  await phone.sees('View Entry');
  // Fails often enough to cover the client's own retries as well as the RETRY button.
  sandbox.control.next('POST', '/api/v1/contests/:contestId/entries/prizes', {status: 500, times: 99});
  await phone.press('View Entry');
  await phone.sees('RETRY');
  const failures = () => phone.announcements.filter(text => text.startsWith('Error Loading Entry'));
  await expect.poll(failures).toHaveLength(1);
  // Until then the client has tried by itself, too.
  await aWhile();
  await aWhile();
  expect(failures()).toHaveLength(1);
  await phone.press('RETRY');
  // The player's own retry fails again, and that is a new error to announce.
  await expect.poll(failures).toHaveLength(2);
});
