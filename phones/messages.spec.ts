/*
 * Checks that message banners don't get in the way of the page. The tests provoke a banner with a
 * login, a wrong code or a lost connection. They then ask what covers a certain element, or
 * compare the banner's position with that of a modal's header.
 */
import {expect, test} from './phone';

test('beside a banner the page can be used', async ({phone}) => {
  phone.start();
  await phone.press('LOG IN');
  await phone.press('EMAIL ADDRESS');
  await phone.fill('YOUR EMAIL', 'ann@example.test');
  await phone.fill('YOUR PASSWORD', 'not-mine-1', {submits: true});
  await phone.waitUntilVisible('contact support');
  // `undefined` means that nothing covers the element. The check polls because the layout may
  // still be changing when the banner's text appears.
  await expect.poll(() => phone.player.getObstacle('PHONE NUMBER')).toBeUndefined();
});

test('beside the banner of a wrong code, another one can be asked for', async ({phone}) => {
  const nothingCovers = (link: string) =>
    // Less than the banner stays.
    expect.poll(() => phone.player.getObstacle(link), {timeout: 5000}).toBeUndefined();
  const enterWrongCode = async (button: string, number: string) => {
    await phone.fill('YOUR PHONE NUMBER', number);
    await phone.press(button);
    await phone.fill('CODE', '123455');
    await phone.waitUntilVisible('contact support');
    await nothingCovers('contact support');
    await nothingCovers('Re-send verification code');
  };
  phone.start({model: 'small'});
  await phone.press('LOG IN');
  await enterWrongCode('LOG IN', '2015550101');
  // Runs the same steps through a second form that asks for a code, this time as a signed-in
  // player.
  await phone.startAt('/?signedInAs=ann&screen=@profile/addPhoneNumber', {model: 'small'});
  await enterWrongCode('ADD & CLOSE', '2015557788');
});

test('a banner makes way for the header of a modal that opens beneath it', async ({phone}) => {
  await phone.startAt('/?signedInAs=ann');
  // Its banner has no button of its own.
  phone.player.setOnline(false);
  await phone.waitUntilVisible('No internet connection.');
  phone.open('@profile/editUsername');
  await phone.waitUntilVisible('SAVE & CLOSE');
  const {y, height} = phone.player.getBounds('Close');
  // The banner has to start below the button's bottom edge: with `y` 50 and `height` 40, its top
  // must be greater than 90.
  await expect.poll(() => phone.player.getBounds('No internet connection.')?.y).toBeGreaterThan(y + height);
  await phone.press('Close');
  await phone.waitUntilHidden('SAVE & CLOSE');
});
