import {expect, test} from './phone';

test("a limit is chosen from the system's own list", async ({phone, sandbox}) => {
  phone.start({signedInAs: 'ann'});
  await phone.waitUntilVisible('Promos');
  phone.open('@responsibleGaming/home', {isModal: true});
  await phone.press('Contest Entry Limits');
  await phone.choose('20');
  await phone.waitUntilVisible('20');
  // Of the three, the last one's.
  await phone.press('SAVE');
  await phone.waitUntilVisible("DON'T SAVE");
  await phone.press('SAVE');
  await phone.waitUntilVisible('Weekly contest entry limit set to 20.');
  expect(sandbox.world.accounts.findByUsername('Ann')?.limits.weeklyEntries).toBe(20);
});

test('who excludes themselves is signed out and stays so when the client starts again', async ({phone}) => {
  phone.start({signedInAs: 'ann'});
  await phone.waitUntilVisible('Promos');
  phone.open('@responsibleGaming/home', {isModal: true});
  await phone.press('EXCLUSION');
  await phone.press('Self-Exclusion');
  await phone.choose('1 Year');
  await phone.press('SAVE');
  await phone.fill('CONFIRM EXCLUSION', 'EXCLUDE', {submits: true});
  await phone.waitUntilVisible('SIGN UP');
  phone.start();
  await phone.waitUntilVisible('SIGN UP');
});
