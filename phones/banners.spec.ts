import {expect, test} from './phone';

test("a login error banner doesn't cover the button for phone login", async ({phone}) => {
  phone.start();
  await phone.press('LOG IN');
  await phone.press('EMAIL ADDRESS');
  await phone.fill('YOUR EMAIL', 'ann@example.test');
  await phone.fill('YOUR PASSWORD', 'not-mine-1', {submits: true});
  await phone.waitUntilVisible('contact support');
  await expect.poll(() => phone.player.getObstacle('PHONE NUMBER')).toBeUndefined();
});

test("the error banner for a wrong code doesn't cover the links for contacting support and getting a new code", async ({
  phone,
}) => {
  // Banners close automatically after ten seconds, so the timeout must be shorter.
  const expectUncovered = (link: string) =>
    expect.poll(() => phone.player.getObstacle(link), {timeout: 5000}).toBeUndefined();
  const enterWrongCode = async (button: string, phoneNumber: string) => {
    await phone.fill('YOUR PHONE NUMBER', phoneNumber);
    await phone.press(button);
    await phone.fill('CODE', '123455');
    await phone.waitUntilVisible('contact support');
    await expectUncovered('contact support');
    await expectUncovered('Re-send verification code');
  };
  phone.start({model: 'small'});
  await phone.press('LOG IN');
  await enterWrongCode('LOG IN', '2015550101');
  await phone.startAt('/?signedInAs=ann&screen=@profile/addPhoneNumber', {model: 'small'});
  await enterWrongCode('ADD & CLOSE', '2015557788');
});

test("when a modal opens, the offline banner moves below the modal's header", async ({phone}) => {
  await phone.startAt('/?signedInAs=ann');
  // This banner has no close button, so "Close" is the modal's button.
  phone.player.setOnline(false);
  await phone.waitUntilVisible('No internet connection.');
  phone.openModal('@profile/editUsername');
  await phone.waitUntilVisible('SAVE & CLOSE');
  const {y, height} = phone.player.getBounds('Close');
  await expect.poll(() => phone.player.getBounds('No internet connection.')?.y).toBeGreaterThan(y + height);
  await phone.press('Close');
  await phone.waitUntilHidden('SAVE & CLOSE');
});
