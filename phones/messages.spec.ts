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

test('a banner leaves the header in sight of the modal that its player comes back to', async ({phone}) => {
  await phone.startAt('/?signedInAs=ann');
  phone.open('@profile/editUsername');
  await phone.sees('SAVE & CLOSE');
  phone.take('goToDeposits')({componentId: '@profile/editUsername'});
  await phone.sees('SELECT DEPOSIT METHOD:');
  // Without a button of its own.
  phone.take('showNagAlert')({type: 'success', i18nKey: 'Deposited', disableDismiss: true});
  await phone.press('Back');
  await phone.misses('SELECT DEPOSIT METHOD:');
  const isBelowHeader = () => {
    const {y, height} = phone.player.placeOf('Close');
    return phone.player.placeOf('Deposited').y > y + height;
  };
  await expect.poll(isBelowHeader).toBe(true);
});
