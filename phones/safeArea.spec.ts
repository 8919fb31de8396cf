import {expect, test} from './phone';

test("what players press ends above the system's three buttons", async ({phone, platform}) => {
  test.skip(platform === 'ios');
  phone.start({signedInAs: 'cleo', model: 'buttons'});
  await phone.waitUntilVisible('Promos');
  const buttons = {
    '@onboarding/welcomeModal': "LET'S START PLAYING",
    '@profile/editUsername': 'SAVE & CLOSE',
    '@multiLine/rules': 'CLOSE',
    '@wallet/withdrawals/timeframe': 'OK, CLOSE',
  };
  for (const [screen, button] of Object.entries(buttons)) {
    phone.open(screen, {paymentMethods: []});
    await phone.waitUntilVisible(button);
    expect(phone.inspectScreen().faults.filter(fault => fault.includes('under the lower bar'))).toEqual([]);
  }
});

test('the clock can be read on whatever lies beneath it', async ({phone, platform}) => {
  await phone.startAt('/?signedInAs=ann');
  const navigation = phone.getAppExport('navigation');
  navigation.registerComponent('page', () => () => null);
  const page = (backgroundColor: string, options = {}) => ({
    id: backgroundColor,
    name: 'page',
    options: {layout: {backgroundColor}, topBar: {visible: false}, ...options},
  });
  const isDrawn = (colour: string) =>
    expect.poll(() => phone.player.getStatusBarStyle(), {timeout: 2000}).toBe(colour);
  await isDrawn('light');

  await navigation.push(navigation.getRootScreenId(), page('#FFFFFF'));
  await isDrawn('dark');
  const popup = {layout: {componentBackgroundColor: 'transparent'}, statusBar: {style: 'light'}};
  await navigation.showOverlay({id: 'popup', name: 'page', options: popup});
  await isDrawn('light');
  await navigation.dismissOverlay('popup');
  await isDrawn('dark');

  // One that may not be closed fills the screen, others leave a strip of the window in sight on iPhones.
  await navigation.showModal({children: [page('#000000', {dismissible: false})]});
  await isDrawn('light');
  await navigation.push('#000000', page('#FEFEFE'));
  await isDrawn('dark');
  await navigation.showModal({children: [page('#FDFDFD')]});
  await isDrawn(platform === 'ios' ? 'light' : 'dark');
  await navigation.dismissAllModals();
  await isDrawn('dark');
  await navigation.popToRoot(navigation.getRootScreenId());
  await isDrawn('light');
});
