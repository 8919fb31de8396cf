/*
 * Checks the responsible gaming screens from the opened modal to their lasting effect. One test
 * compares the chosen limit with the account in the sandbox, the other starts the phone a second
 * time after the exclusion.
 */
import {expect, test} from './phone';

test("the player can choose a contest entry limit in the system's picker", async ({phone, sandbox}) => {
  phone.start({signedInAs: 'ann'});
  await phone.waitUntilVisible('Promos');
  phone.openModal('@responsibleGaming/home', {isModal: true});
  await phone.press('Contest Entry Limits');
  await phone.choose('20');
  await phone.waitUntilVisible('20');
  // Each of the three limits has its own button. This presses the last one.
  await phone.press('SAVE');
  await phone.waitUntilVisible("DON'T SAVE");
  await phone.press('SAVE');
  await phone.waitUntilVisible('Weekly contest entry limit set to 20.');
  // The message alone would only prove what the app shows. This proves that the limit reached the
  // account.
  expect(sandbox.world.accounts.findByUsername('Ann')?.limits.weeklyEntries).toBe(20);
});

test('a player who self-excludes is signed out, and stays signed out after a restart', async ({phone}) => {
  phone.start({signedInAs: 'ann'});
  await phone.waitUntilVisible('Promos');
  phone.openModal('@responsibleGaming/home', {isModal: true});
  await phone.press('EXCLUSION');
  await phone.press('Self-Exclusion');
  await phone.choose('1 Year');
  await phone.press('SAVE');
  await phone.fill('CONFIRM EXCLUSION', 'EXCLUDE', {submits: true});
  await phone.waitUntilVisible('SIGN UP');
  // Without `signedInAs`, the app depends on what it kept from the previous run, so a surviving
  // session would show up here.
  phone.start();
  await phone.waitUntilVisible('SIGN UP');
});
