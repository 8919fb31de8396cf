import {expect, test} from './phone';

test('the keyboard covers no amount that is typed in a review', async ({phone}) => {
  phone.start({signedInAs: 'ann'});
  await phone.sees('Promos');
  await phone.sees('Alternate Projections');
  const pickUnder = () => {
    const lines: string[] = phone.player.describe().split('\n');
    return phone.press(lines.find(line => line.startsWith('↓'))!);
  };
  await pickUnder();
  // An entry needs players of two teams.
  await phone.press('GTW @ EMB');
  await phone.misses('PAG');
  await pickUnder();
  await phone.press('View Entry');
  await phone.fill('ENTRY AMOUNT:', '7.5');
  phone.player.putKeyboardAway();
  await phone.press('PAYOUT:');
  expect(phone.player.isTyping()).toBe(true);
  await phone.press('Close');

  await phone.press('GTW @ EMB');
  await phone.press('Play wheels');
  await phone.press('CLOSE');
  for (const name of ['CIN @ PAG', 'OVER', 'CIN @ PAG', 'GTW @ EMB', 'OVER']) await phone.press(name);
  await phone.press('Other');
  await phone.fill('ENTRY AMOUNT:', '7.5');
});

test('CUSTOM brings a keyboard back that was put away', async ({phone}) => {
  phone.start();
  await phone.logIn('ann');
  phone.open('@wallet/depositFunds');
  await phone.press('CUSTOM');
  expect(phone.player.isTyping()).toBe(true);
  phone.player.putKeyboardAway();
  expect(phone.player.isTyping()).toBe(false);
  await phone.press('CUSTOM');
  expect(phone.player.isTyping()).toBe(true);
});
