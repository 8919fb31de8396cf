import {expect, test} from './phone';

test('rewards are read about in sheets that close behind the player, and the welcome plays', async ({
  phone,
  sandbox,
}) => {
  const {id} = sandbox.world.accounts.findByUsername('Ann')!;
  const reward = sandbox.world.rewards.all.find(({playerId, long}) => playerId === id && long)!;
  reward.long = `${reward.long} `.repeat(20).trim();
  const explanation = reward.long;
  phone.start({signedInAs: 'ann'});
  await phone.waitUntilVisible('Promos');
  await phone.press('Promos');
  await phone.press('More Info');
  await phone.waitUntilVisible(explanation);
  // People wait until the sheet stands still.
  await expect.poll(() => phone.player.getObstacle(reward.title)).toBeUndefined();
  // Also where the finger leaves the text.
  const titleAt = () => phone.player.getBounds(reward.title)!.y;
  await phone.drag(reward.title, {y: -400});
  await expect.poll(titleAt).toBeLessThan(0);
  await phone.press('MAKE PICKS');
  await phone.waitUntilHidden(explanation);

  await phone.press('1 PROFIT BOOST');
  await phone.waitUntilVisible('You currently have:');
  await phone.press('OK, CLOSE');
  await phone.waitUntilHidden('You currently have:');
  await phone.press('1 PROFIT BOOST');
  await phone.waitUntilVisible('You currently have:');
  phone
    .getAppExport('PushNavigationRef')
    .handleDeepLink('pastEntries', {contestId: 'pick-em', entryId: 'e10'});
  await phone.waitUntilVisible('S. Umbergrim');
  await phone.waitUntilHidden('You currently have:');

  phone.open('@onboarding/welcomeModal');
  await phone.press("LET'S START PLAYING");
  await phone.waitUntilHidden("LET'S START PLAYING");
  expect(phone.errors).toEqual([]);
});

test('GO VIEW REWARDS shows the new ones, wherever the page was left', async ({phone, sandbox}) => {
  phone.start({signedInAs: 'ann', model: 'small'});
  await phone.press('Promos');
  const heading = 'Promotions & Rewards';
  await phone.drag(heading, {y: -600});
  await expect.poll(() => phone.player.getBounds(heading)!.y).toBeLessThan(0);
  await phone.press("Pick 'Em");
  // Else the client finds the second at once, which is no news.
  await phone.waitUntilVisible('Level 1');
  sandbox.world.levels.addPoints(sandbox.world.accounts.findByUsername('Ann')!, 'multiLine', 2500);
  // No message tells the phone of it, and a busy one may not have been listening before.
  const isCelebrated = () => {
    phone.player.leaveAndReturn();
    return phone.player.isVisible('GO VIEW REWARDS');
  };
  await expect.poll(isCelebrated, {intervals: [2000]}).toBe(true);
  await phone.press('GO VIEW REWARDS');
  await phone.waitUntilHidden('GO VIEW REWARDS');
  await expect.poll(() => phone.player.getBounds(heading)?.y).toBeGreaterThan(100);
});
