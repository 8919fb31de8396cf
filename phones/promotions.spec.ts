import {rewardSeeds} from '../sandbox/data/rewards';

import {expect, test} from './phone';

test('rewards are read about in sheets that close behind the player, and the welcome plays', async ({
  phone,
}) => {
  const explanation = rewardSeeds[0]!.long!;
  phone.start({signedInAs: 'ann'});
  await phone.sees('Promos');
  await phone.press('Promos');
  await phone.press('More Info');
  await phone.sees(explanation);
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
