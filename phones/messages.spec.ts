import {expect, test} from './phone';

test('beside a banner the page can be used', async ({phone}) => {
  phone.start();
  await phone.press('LOG IN');
  await phone.press('EMAIL ADDRESS');
  await phone.fill('YOUR EMAIL', 'ann@example.test');
  await phone.fill('YOUR PASSWORD', 'not-mine-1', {submits: true});
  await phone.sees('contact support');
  expect(phone.player.obstacleTo('PHONE NUMBER')).toBeUndefined();
});
