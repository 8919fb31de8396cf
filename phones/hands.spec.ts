import {expect, test} from './phone';

test('what is told while the player is elsewhere is there when they are back', async ({phone}) => {
  await phone.startAt('/?signedInAs=ann');
  phone.player.leave();
  phone.take('showPopup')({title: 'Meanwhile', buttons: [{text: 'GOT IT'}]});
  phone.player.return();
  await phone.press('GOT IT');
  await phone.misses('Meanwhile');
});

test('what is told while a modal opens lies above it', async ({phone}) => {
  await phone.startAt('/?signedInAs=ann');
  const tell = (title: string) => phone.take('showPopup')({title, buttons: [{text: `END ${title}`}]});
  tell('FIRST');
  await phone.sees('FIRST');
  phone.open('@profile/editUsername');
  tell('SECOND');
  await phone.press('END SECOND');
  await phone.misses('SECOND');
});

test('a finger pulls sheets down', async ({phone}) => {
  test.skip(phone.platform === 'android', 'has none');
  await phone.startAt('/?signedInAs=ann&screen=@profile/editUsername');
  await phone.sees('SAVE & CLOSE');
  expect(phone.player.pullDownSheet()).toBe(true);
  await phone.misses('SAVE & CLOSE');
});

test('a finger finds nothing beneath a popup', async ({phone}) => {
  await phone.startAt('/?signedInAs=ann');
  phone.take('showPopup')({title: 'HELLO', buttons: [{text: 'GOT IT'}]});
  await phone.sees('GOT IT');
  await expect.poll(() => phone.player.obstacleTo('Promos')).toContain('"HELLO" covers it');
});
