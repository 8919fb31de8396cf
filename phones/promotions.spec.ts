/*
 * Runs two phone tests of the promotions page against a sandbox world whose data the tests change
 * directly. The first test lengthens a reward's text before the phone starts, then checks that the
 * drawer, the popup and the welcome modal each close. The second one adds points while the app is
 * running, because the reward button appears only after a level change.
 */
import {expect, test} from './phone';

test('reward details close when the player opens another screen, and the welcome modal closes with its button', async ({
  phone,
  sandbox,
}) => {
  const {id} = sandbox.world.accounts.findByUsername('Ann')!;
  const reward = sandbox.world.rewards.all.find(({playerId, long}) => playerId === id && long)!;
  // Twenty copies, joined by spaces, give the drawer enough text to scroll. `trim` removes the
  // last space, so that the text to wait for doesn't end in one.
  reward.long = `${reward.long} `.repeat(20).trim();
  const explanation = reward.long;
  phone.start({signedInAs: 'ann'});
  await phone.waitUntilVisible('Promos');
  await phone.press('Promos');
  await phone.press('More Info');
  await phone.waitUntilVisible(explanation);
  // Waits until the opening animation has ended.
  await expect.poll(() => phone.player.getObstacle(reward.title)).toBeUndefined();
  // The drawer must keep scrolling when the finger leaves the text.
  const getTitleY = () => phone.player.getBounds(reward.title)!.y;
  await phone.drag(reward.title, {y: -400});
  // A negative y means that the title has moved past the top edge of the screen.
  await expect.poll(getTitleY).toBeLessThan(0);
  await phone.press('MAKE PICKS');
  await phone.waitUntilHidden(explanation);

  await phone.press('1 PROFIT BOOST');
  await phone.waitUntilVisible('You currently have:');
  await phone.press('OK, CLOSE');
  await phone.waitUntilHidden('You currently have:');
  // Opens the popup again, because this time the deep link must close it instead of its own
  // button.
  await phone.press('1 PROFIT BOOST');
  await phone.waitUntilVisible('You currently have:');
  phone
    .getAppExport('PushNavigationRef')
    .handleDeepLink('pastEntries', {contestId: 'pick-em', entryId: 'e10'});
  await phone.waitUntilVisible('S. Umbergrim');
  await phone.waitUntilHidden('You currently have:');

  phone.openModal('@onboarding/welcomeModal');
  await phone.press("LET'S START PLAYING");
  await phone.waitUntilHidden("LET'S START PLAYING");
  expect(phone.errors).toEqual([]);
});

test('GO VIEW REWARDS scrolls the promotions page back to its top', async ({phone, sandbox}) => {
  phone.start({signedInAs: 'ann', model: 'small'});
  await phone.press('Promos');
  const heading = 'Promotions & Rewards';
  await phone.drag(heading, {y: -600});
  await expect.poll(() => phone.player.getBounds(heading)!.y).toBeLessThan(0);
  await phone.press("Pick 'Em");
  // The app must know the first level. Otherwise, the second one isn't a change.
  await phone.waitUntilVisible('Level 1');
  sandbox.world.levels.addPoints(sandbox.world.accounts.findByUsername('Ann')!, 'multiLine', 2500);
  // The phone receives no push notifications, so the app fetches the new level only when the player returns.
  const returnToApp = () => {
    phone.player.leaveAppAndReturn();
    return phone.player.isVisible('GO VIEW REWARDS');
  };
  // `isVisible` looks right after the return, before a fetch is likely to have finished. A later
  // attempt, two seconds on, then finds the button.
  await expect.poll(returnToApp, {intervals: [2000]}).toBe(true);
  await phone.press('GO VIEW REWARDS');
  await phone.waitUntilHidden('GO VIEW REWARDS');
  // The page was left with its heading at a negative y, so merely showing it again wouldn't pass.
  await expect.poll(() => phone.player.getBounds(heading)?.y).toBeGreaterThan(100);
});
