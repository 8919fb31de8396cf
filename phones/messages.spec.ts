import {expect, test} from './phone';

test('beside a banner the page can be used', async ({phone}) => {
  phone.start();
  await phone.press('LOG IN');
  await phone.press('EMAIL ADDRESS');
  await phone.fill('YOUR EMAIL', 'ann@example.test');
  await phone.fill('YOUR PASSWORD', 'not-mine-1', {submits: true});
  await phone.sees('contact support');
  await expect.poll(() => phone.player.obstacleTo('PHONE NUMBER')).toBeUndefined();
});

test('a banner makes way for the header of a modal that opens beneath it', async ({phone}) => {
  await phone.startAt('/?signedInAs=ann');
  // Its banner has no button of its own.
  phone.player.setOnline(false);
  await phone.sees('No internet connection.');
  phone.open('@profile/editUsername');
  await phone.sees('SAVE & CLOSE');
  const {y, height} = phone.player.placeOf('Close');
  await expect.poll(() => phone.player.placeOf('No internet connection.')?.y).toBeGreaterThan(y + height);
  await phone.press('Close');
  await phone.misses('SAVE & CLOSE');
});
