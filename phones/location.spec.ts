/*
 * Exercises the location flow on a simulated phone, from the permission dialog through the
 * explanatory screens to the system settings. Start options decide what the player denies or
 * dismisses, and calls on `phone.player` change that while the app runs. The first test opens the
 * location modal directly and reads the status it resolves with. The others start a deposit and
 * judge the outcome by which texts and buttons are on the screen.
 */
import {setTimeout as wait} from 'node:timers/promises';

import {expect, test, type PhoneOptions, type Phone} from './phone';

/** Starts a deposit, which needs the player's location. */
async function deposit(phone: Phone, options: PhoneOptions) {
  // `options` is spread last, so a test can also replace the signed-in player.
  phone.start({signedInAs: 'ann', ...options});
  await phone.waitUntilVisible('Promos');
  phone.getAppExport('goToDeposits')({componentId: '@NavigationRoots/Lobby'});
  await phone.fill('AMOUNT:', '25');
  await phone.press('DEPOSIT');
}

test("the location request resolves with the player's choice in the permission dialog", async ({phone}) => {
  // iOS shows the permission dialog only once, so a denial there is reported as blocked.
  const deniedStatus = phone.platform === 'ios' ? 'blocked' : 'denied';
  const statuses: string[] = [];
  for (const [deniedPermissions, expectedStatus] of [
    [['location'], deniedStatus],
    [['exact location'], 'limited'],
    [[], 'granted'],
  ] as const) {
    // The three cases share one phone, so each begins with a reinstall to keep an earlier answer
    // from deciding the next one.
    phone.reinstall();
    phone.start({deniedPermissions: [...deniedPermissions]});
    await phone.waitUntilVisible('SIGN UP');
    // Emptied in place because every `resolve` callback pushes into this same array. `statuses[0]`
    // is then the first status of the current case.
    statuses.length = 0;
    phone.openModal('@location/requestLocation', {resolve: (status: string) => statuses.push(status)});
    await phone.press('ALLOW');
    await phone.waitForSystemEvent('asks for location');
    // The `expect` below reads the array once without polling, so the test first waits for the
    // page to be back.
    await phone.waitUntilVisible('SIGN UP');
    expect(statuses[0]).toBe(expectedStatus);
  }
});

test('a player who shares only the approximate location can allow the exact one in the settings', async ({
  phone,
}) => {
  await deposit(phone, {deniedPermissions: ['exact location']});
  await phone.press('ALLOW');
  await phone.waitUntilVisible('Exact Location Needed');
  await phone.press('OPEN SETTINGS');
  // Granted before the player returns, so that the app finds the new permission when it is in the
  // foreground again.
  phone.player.grantPermission('exact location');
  phone.player.leaveAppAndReturn();
  await phone.waitUntilHidden('Exact Location Needed');
  await phone.waitUntilVisible('AMOUNT:');
});

test('a player who turned off location services can turn them on in the settings', async ({phone}) => {
  await deposit(phone, {deniedPermissions: ['location services']});
  await phone.waitUntilVisible('Location Is Turned Off');
  await phone.press('OPEN SETTINGS');
  await phone.waitForSystemEvent(
    phone.platform === 'android' ? 'LOCATION_SOURCE_SETTINGS' : 'opens the settings',
  );
  phone.player.grantPermission('location services');
  if (phone.platform === 'android') phone.player.changeQuickSettings();
  else phone.player.leaveAppAndReturn();
  await phone.press('ALLOW');
  await phone.waitUntilHidden('Location Is Turned Off');
  await phone.waitUntilVisible('AMOUNT:');
});

test('a player who denies the location after turning on location services is not asked again immediately', async ({
  phone,
}) => {
  test.skip(phone.platform === 'ios', 'iOS shows the permission dialog only once');
  // Only the location services are granted later. The location itself stays denied, so pressing
  // ALLOW ends in a denial.
  await deposit(phone, {deniedPermissions: ['location services', 'location']});
  await phone.waitUntilVisible('Location Is Turned Off');
  phone.player.grantPermission('location services');
  phone.player.changeQuickSettings();
  await phone.press('ALLOW');
  await phone.waitForSystemEvent('asks for location');
  await phone.waitUntilHidden('ALLOW');
  // The first check passes as soon as ALLOW is gone. The pause gives an unwanted second request
  // time to appear, which the next check would then catch.
  await wait(500);
  await phone.waitUntilHidden('ALLOW');
});

test('a player who dismisses the location dialog is asked again at the next deposit', async ({phone}) => {
  test.skip(phone.platform === 'ios', "The dialog can't be dismissed on iOS");
  await deposit(phone, {dismissedPrompts: ['location']});
  await phone.press('ALLOW');
  await phone.waitUntilHidden('ALLOW');
  await phone.press('DEPOSIT');
  // This press can only succeed if the deposit opened the request again, so it shows that a
  // dismissal isn't treated as a denial.
  await phone.press('ALLOW');
  await phone.waitUntilHidden('ALLOW');
  await phone.waitUntilVisible('AMOUNT:');
});

test('a player who locks the iPhone during the location dialog can press ALLOW again', async ({phone}) => {
  test.skip(phone.platform === 'android', 'Android keeps the dialog open while the phone is locked');
  await deposit(phone, {dismissedPrompts: ['location']});
  phone.mockAllowedLocation();
  await phone.press('ALLOW');
  await phone.waitForSystemEvent('asks for location');
  // On iOS the first request never settles, so the button has to work while that request is still
  // pending. The lock is simulated once, and this second request takes the normal path.
  await phone.press('ALLOW');
  await phone.waitUntilHidden('ALLOW');
  await phone.waitUntilVisible('AMOUNT:');
});
