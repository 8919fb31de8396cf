import {expect, test} from './phone';

test('rewards are read about in sheets that close behind the player, and the welcome plays', async ({
  phone,
  sandbox,
}) => {
  const {id} = sandbox.world.accounts.withUsername('Ann')!;
  const reward = sandbox.world.rewards.all.find(({playerId, long}) => playerId === id && long)!;
  reward.long = `${reward.long} `.repeat(20).trim();
  const explanation = reward.long;
  phone.start({signedInAs: 'ann'});
  await phone.sees('Promos');
  await phone.press('Promos');
  await phone.press('More Info');
  await phone.sees(explanation);
  // People wait until the sheet stands still.
  await expect.poll(() => phone.player.obstacleTo(reward.title)).toBeUndefined();
  // Also where the finger leaves the text.
  const titleAt = () => phone.player.placeOf(reward.title)!.y;
  await phone.drag(reward.title, {y: -400});
  await expect.poll(titleAt).toBeLessThan(0);
  await phone.press('MAKE PICKS');
  await phone.misses(explanation);

  await phone.press('1 PROFIT BOOST');
  await phone.sees('You currently have:');
  await phone.press('OK, CLOSE');
  await phone.misses('You currently have:');
  await phone.press('1 PROFIT BOOST');
  await phone.sees('You currently have:');
  phone.take('PushNavigationRef').handleDeepLink('pastEntries', {contestId: 'pick-em', entryId: 'e10'});
  await phone.sees('S. Umbergrim');
  await phone.misses('You currently have:');

  phone.open('@onboarding/welcomeModal');
  await phone.press("LET'S START PLAYING");
  await phone.misses("LET'S START PLAYING");
  expect(phone.faults).toEqual([]);
});

test('GO VIEW REWARDS shows the new ones, wherever the page was left', async ({phone, sandbox}) => {
  phone.start({signedInAs: 'ann', model: 'small'});
  await phone.press('Promos');
  const heading = 'Promotions & Rewards';
  await phone.drag(heading, {y: -600});
  await expect.poll(() => phone.player.placeOf(heading)!.y).toBeLessThan(0);
  await phone.press("Pick 'Em");
  // Else the client finds the second at once, which is no news.
  await phone.sees('Level 1');
  sandbox.world.levels.earn(sandbox.world.accounts.withUsername('Ann')!, 'multiLine', 2500);
  // No message tells the phone of it, and a busy one may not have been listening before.
  const isCelebrated = () => {
    phone.player.leaveAndReturn();
    return phone.player.sees('GO VIEW REWARDS');
  };
  await expect.poll(isCelebrated, {intervals: [2000]}).toBe(true);
  await phone.press('GO VIEW REWARDS');
  await phone.misses('GO VIEW REWARDS');
  await expect.poll(() => phone.player.placeOf(heading)?.y).toBeGreaterThan(100);
});
