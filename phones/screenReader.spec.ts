import {expect, test, type Phone} from './phone';

/** Long enough for what has come to rest to be read out. */
const aWhile = () => new Promise(resolve => setTimeout(resolve, 1500));

const pick = (phone: Phone, side: RegExp) =>
  phone.press(
    phone.player
      .getSpokenTexts()
      .find((heard: string) => side.test(heard))!
      .replace(', button', ''),
  );

/** Of two teams. */
async function pickTwo(phone: Phone) {
  await phone.waitUntilVisible('Alternate Projections');
  await pick(phone, /^Under/);
  await phone.press('GTW @ EMB');
  await phone.waitUntilHidden('PAG');
  await pick(phone, /^Under/);
}

test('who hears the screen knows the sides of a line and which price holds, and finds one way out of a drawer', async ({
  phone,
}) => {
  phone.start({signedInAs: 'ann'});
  await phone.waitUntilVisible('Alternate Projections');
  const heard = phone.player.getSpokenTexts();
  expect(heard).toContainEqual(expect.stringMatching(/^Over [\d.]+x instead of [\d.]+x, button$/));
  expect(heard).toContainEqual(expect.stringMatching(/^Under [\d.]+x, button$/));
  expect(heard.join()).not.toMatch(/[↑↓🚀]/u);

  await phone.press('Alternate Projections');
  await phone.waitUntilVisible('Close');
  expect(phone.player.getSpokenTexts().filter((heard: string) => heard === 'Close, button')).toHaveLength(1);
  await phone.press('Close');
  await phone.waitUntilHidden('Close');

  phone.open('@multiLine/ftue');
  await expect.poll(() => phone.player.getSpokenTexts().join()).toContain('Pick your players');
});

test('errors within a page are read out once each, when they have come to rest', async ({phone, sandbox}) => {
  await phone.startAt('/?signedInAs=ann&screen=@wallet/depositFunds');
  await phone.waitUntilVisible('SAVED PAYMENT METHOD:');
  for (const amount of ['5', '50']) await phone.fill('AMOUNT:', amount);
  await aWhile();
  expect(phone.announcements).toEqual([]);
  for (const amount of ['5', '6']) await phone.fill('AMOUNT:', amount);
  await aWhile();
  expect(phone.announcements).toEqual(['Min. deposit is $10']);

  phone.start();
  await pickTwo(phone);
  await phone.waitUntilVisible('View Entry');
  sandbox.control.mockNextResponse('POST', '/api/v1/contests/:contestId/entries/prizes', {
    status: 500,
    times: 99,
  });
  await phone.press('View Entry');
  await phone.waitUntilVisible('RETRY');
  const failures = () => phone.announcements.filter(text => text.startsWith('Error Loading Entry'));
  await expect.poll(failures).toHaveLength(1);
  // Until then the client has tried by itself, too.
  await aWhile();
  await aWhile();
  expect(failures()).toHaveLength(1);
  await phone.press('RETRY');
  await expect.poll(failures).toHaveLength(2);
});

test('who hears the review pays for the payout that was read out last', async ({phone, sandbox}) => {
  phone.start({signedInAs: 'ann'});
  phone.mockAllowedLocation();
  await pickTwo(phone);
  await phone.press('View Entry');
  await phone.waitUntilVisible('$20');
  const latest = () => phone.announcements.at(-1);
  const moveOdds = (factor: number) => {
    const [{selections}]: any[] = Object.values(phone.getAppExport('store').getState().pickEm);
    sandbox.control.changeOdds({questionId: Object.keys(selections)[0]!, factor});
  };
  await aWhile();
  moveOdds(0.95);
  await aWhile();
  // Nobody has put an amount on them.
  expect(phone.announcements).toEqual([]);

  await phone.press('$20');
  await expect.poll(latest).toMatch(/^PAYOUT: \$/);
  moveOdds(0.95);
  const chooseAgain =
    'The payout or the allowed entry amounts have changed. Please choose your amount again.';
  await expect.poll(latest).toBe(chooseAgain);

  await phone.fill('ENTRY AMOUNT:', '20');
  await expect.poll(latest).toMatch(/^PAYOUT: \$/);
  const before = latest();
  moveOdds(0.95);
  await expect.poll(latest).not.toBe(before);
  const payout = latest()!.replace('PAYOUT: ', '');
  expect(phone.player.isVisible(payout)).toBe(true);
  await aWhile();
  expect(phone.announcements.filter(text => text.endsWith(payout))).toHaveLength(1);

  await phone.fill('ENTRY AMOUNT:', '9999');
  await expect.poll(latest).toMatch(/^\$[\d,]+ MAX ENTRY: PAYOUT: \$/);
  await phone.fill('ENTRY AMOUNT:', '20');
  await expect.poll(latest).toBe(`PAYOUT: ${payout}`);
  const pay = ['POST', '/api/v5/contests/:contestId/entries'] as const;
  sandbox.control.mockNextResponse(...pay, {delay: 2000});
  let {length} = phone.announcements;
  await phone.press('PLACE ENTRY');
  await phone.press('ALLOW');
  await expect.poll(() => sandbox.control.getRequests(...pay)).toHaveLength(1);
  moveOdds(0.95);
  const sinceThePress = () => phone.announcements.slice(length);
  await expect.poll(sinceThePress).toEqual([expect.stringContaining('odds movement'), chooseAgain]);

  await phone.press('$20');
  await expect.poll(latest).toMatch(/^PAYOUT: \$/);
  ({length} = phone.announcements);
  await phone.press('PLACE ENTRY');
  await expect
    .poll(sinceThePress)
    .toEqual([expect.stringMatching(/^Your entry was successfully submitted\./)]);
});
