/*
 * Checks how the app's screens deal with the system's bars at the bottom and the top of the phone.
 * The first test opens real modals and reads the layout problems found by the phone. The second
 * one stacks empty screens of known colors, then removes them in reverse order, so each expected
 * style depends on the steps before it.
 */
import {expect, test} from './phone';

test("Android's navigation buttons don't cover the buttons of modals", async ({phone, platform}) => {
  test.skip(platform === 'ios', 'iOS has no navigation buttons');
  phone.start({signedInAs: 'cleo', model: 'buttons'});
  await phone.waitUntilVisible('Promos');
  const buttons = {
    '@onboarding/welcomeModal': "LET'S START PLAYING",
    '@profile/editUsername': 'SAVE & CLOSE',
    '@multiLine/rules': 'CLOSE',
    '@wallet/withdrawals/timeframe': 'OK, CLOSE',
  };
  for (const [screen, button] of Object.entries(buttons)) {
    phone.openModal(screen, {paymentMethods: []});
    await phone.waitUntilVisible(button);
    const {layoutProblems} = phone.inspectScreen();
    // Other layout problems don't fail this test.
    expect(layoutProblems.filter(problem => problem.includes('under the lower bar'))).toEqual([]);
  }
});

test('the status bar text contrasts with the screen, modal, or popup behind it', async ({
  phone,
  platform,
}) => {
  await phone.startAt('/?signedInAs=ann');
  const navigation = phone.getAppExport('navigation');
  // The component renders nothing, so the background color in the layout options is all that the
  // status bar text has to contrast with.
  navigation.registerComponent('testScreen', () => () => null);
  // The color doubles as the id. That is why the modal's stack can be addressed as '#000000'
  // below, and why the light screens use slightly different whites.
  const createScreen = (backgroundColor: string, options = {}) => ({
    id: backgroundColor,
    name: 'testScreen',
    options: {layout: {backgroundColor}, topBar: {visible: false}, ...options},
  });
  const expectStatusBarStyle = (style: 'light' | 'dark') =>
    expect.poll(() => phone.player.getStatusBarStyle(), {timeout: 2000}).toBe(style);
  await expectStatusBarStyle('light');

  await navigation.push(navigation.getRootScreenId(), createScreen('#FFFFFF'));
  await expectStatusBarStyle('dark');
  // The popup has no background color of its own here, so it states its style. It must win over
  // the white screen below, and lose its effect once dismissed.
  const popupOptions = {statusBar: {style: 'light'}};
  await navigation.showOverlay({id: 'popup', name: 'testScreen', options: popupOptions});
  await expectStatusBarStyle('light');
  await navigation.dismissOverlay('popup');
  await expectStatusBarStyle('dark');

  // Modals that can't be dismissed fill the screen. On iOS, other modals are sheets and don't cover the status bar.
  await navigation.showModal({children: [createScreen('#000000', {dismissible: false})]});
  await expectStatusBarStyle('light');
  await navigation.push('#000000', createScreen('#FEFEFE'));
  await expectStatusBarStyle('dark');
  await navigation.showModal({children: [createScreen('#FDFDFD')]});
  // On iOS, the text turns light although both the sheet and the screen below it are nearly white.
  await expectStatusBarStyle(platform === 'ios' ? 'light' : 'dark');
  // The white screen pushed at the start is still on the root stack, so the text stays dark until
  // `popToRoot`.
  await navigation.dismissAllModals();
  await expectStatusBarStyle('dark');
  await navigation.popToRoot(navigation.getRootScreenId());
  await expectStatusBarStyle('light');
});
