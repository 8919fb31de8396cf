import {expect, test, type PhoneOptions, type Phone} from './phone';

async function deposit(phone: Phone, choices: PhoneOptions) {
  phone.start({signedInAs: 'ann', ...choices});
  await phone.waitUntilVisible('Promos');
  phone.getAppExport('goToDeposits')({componentId: '@NavigationRoots/Lobby'});
  await phone.fill('AMOUNT:', '25');
  await phone.press('DEPOSIT');
}

test('the system asks for the place when the player agrees, and its answer counts', async ({phone}) => {
  const refusal = phone.platform === 'ios' ? 'blocked' : 'denied';
  const answers: string[] = [];
  for (const [refuses, expected] of [
    [['location'], refusal],
    [['exact location'], 'limited'],
    [[], 'granted'],
  ] as const) {
    phone.reinstall();
    phone.start({deniedPermissions: [...refuses]});
    await phone.waitUntilVisible('SIGN UP');
    answers.length = 0;
    phone.open('@location/requestLocation', {resolve: (status: string) => answers.push(status)});
    await phone.press('ALLOW');
    await phone.waitForSystemEvent('asks for location');
    await phone.waitUntilVisible('SIGN UP');
    expect(answers[0]).toBe(expected);
  }
});

test('who allows only the approximate place is led to where the exact one can be allowed', async ({
  phone,
}) => {
  await deposit(phone, {deniedPermissions: ['exact location']});
  await phone.press('ALLOW');
  await phone.waitUntilVisible('Exact Location Needed');
  await phone.press('OPEN SETTINGS');
  phone.player.grantPermission('exact location');
  phone.player.leaveAndReturn();
  await phone.waitUntilHidden('Exact Location Needed');
  await phone.waitUntilVisible('AMOUNT:');
});

test('who has switched location off for the whole phone is led to that switch', async ({phone}) => {
  await deposit(phone, {deniedPermissions: ['location services']});
  await phone.waitUntilVisible('Location Is Turned Off');
  await phone.press('OPEN SETTINGS');
  await phone.waitForSystemEvent(
    phone.platform === 'android' ? 'LOCATION_SOURCE_SETTINGS' : 'opens the settings',
  );
  phone.player.grantPermission('location services');
  if (phone.platform === 'android') phone.player.changeQuickSettings();
  else phone.player.leaveAndReturn();
  await phone.press('ALLOW');
  await phone.waitUntilHidden('Location Is Turned Off');
  await phone.waitUntilVisible('AMOUNT:');
});

test('who refuses the place right after location was switched on is not asked again at once', async ({
  phone,
}) => {
  test.skip(phone.platform === 'ios', 'asks only once');
  await deposit(phone, {deniedPermissions: ['location services', 'location']});
  await phone.waitUntilVisible('Location Is Turned Off');
  phone.player.grantPermission('location services');
  phone.player.changeQuickSettings();
  await phone.press('ALLOW');
  await phone.waitForSystemEvent('asks for location');
  await phone.waitUntilHidden('ALLOW');
  await new Promise(resolve => setTimeout(resolve, 500));
  await phone.waitUntilHidden('ALLOW');
});

test('who leaves the question of the system without an answer is asked again', async ({phone}) => {
  test.skip(phone.platform === 'ios', 'wants an answer');
  phone.start({signedInAs: 'ann', dismissedPrompts: ['location']});
  await phone.waitUntilVisible('Promos');
  phone.getAppExport('goToDeposits')({componentId: '@NavigationRoots/Lobby'});
  await phone.fill('AMOUNT:', '25');
  for (const _ of [1, 2]) {
    await phone.press('DEPOSIT');
    await phone.press('ALLOW');
    await phone.waitUntilHidden('ALLOW');
  }
  await phone.waitUntilVisible('AMOUNT:');
});

test('who locks an iPhone while it asks for the place can press ALLOW again', async ({phone}) => {
  test.skip(phone.platform === 'android', 'keeps its question until it is answered or closed');
  await deposit(phone, {dismissedPrompts: ['location']});
  phone.mockAllowedLocation();
  await phone.press('ALLOW');
  await phone.waitForSystemEvent('asks for location');
  await phone.press('ALLOW');
  await phone.waitUntilHidden('ALLOW');
  await phone.waitUntilVisible('AMOUNT:');
});
