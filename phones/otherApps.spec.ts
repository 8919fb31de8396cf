/*
 * Checks what happens when the app hands something over to the phone around it: shared pictures,
 * links for other apps, permissions and the settings. The tests often jump straight to a popup or
 * web view through `getAppExport`, then act through `phone.player`, which doesn't wait, or through
 * the methods of `phone` that do. Effects outside the app are texts in one list, which
 * `waitForSystemEvent` and `hasSystemEvent` search by substring. The list isn't emptied during a
 * test, so a check that an event is absent covers everything since the start.
 */
import {expect, test} from './phone';

test('a picture is shared with its message', async ({phone}) => {
  phone.start();
  await phone.waitUntilVisible('SIGN UP');
  await phone
    .getAppExport('shareSheet')
    .open({message: 'My entry', image: 'data:image/png;base64,iVBORw0KGgo='});
  await phone.waitForSystemEvent('shares My entry with a picture');
});

test('links of a page inside the client lead to mail and phone', async ({phone}) => {
  phone.start();
  await phone.waitUntilVisible('SIGN UP');
  phone.getAppExport('openWebView')({source: 'https://zarn.example/rules'});
  for (const url of ['mailto:support@zarn.example', 'tel:18004262537']) {
    await phone.pressLink(url);
    await phone.waitForSystemEvent(`opens ${url}`);
  }
});

// Registers one test for each way to show the page. The title contains `kind` because Playwright
// rejects two tests with the same title in a file.
for (const openAsOverlay of [false, true]) {
  const kind = openAsOverlay ? 'an overlay' : 'a modal';
  test(`Android's back button leads through the pages that ${kind} has shown, and then out of them`, async ({
    phone,
  }) => {
    test.skip(phone.platform === 'ios', 'Its web view answers the swipe by itself');
    phone.start();
    await phone.waitUntilVisible('SIGN UP');
    phone.getAppExport('openWebView')({source: 'https://zarn.example/faq', openAsOverlay});
    await phone.waitUntilVisible('Close');
    // A fixed pause, because these steps have no text or event to wait for. It also gives an
    // unwanted event time to appear before the check that it is absent.
    const read = () => new Promise(resolve => setTimeout(resolve, 500));
    phone.player.redirectPage('https://zarn.example/faq/deposits');
    await read();

    // A popup above the page has to take the back button for itself. The page has a history by
    // now, so a press that got through to it would be recorded.
    phone.getAppExport('showPopup')({title: 'Meanwhile', buttons: [{text: 'GOT IT'}]});
    await phone.waitUntilVisible('GOT IT');
    phone.player.pressBack();
    await read();
    expect(phone.hasSystemEvent('the page goes back')).toBe(false);
    await phone.press('GOT IT');
    await phone.waitUntilHidden('GOT IT');

    phone.player.pressBack();
    await phone.waitForSystemEvent('the page goes back');
    expect(phone.player.isVisible('Close')).toBe(true);
    // `canGoBack: false` tells the app that the page has no history left, so the next press must
    // close the web view instead.
    phone.player.redirectPage('https://zarn.example/faq', {canGoBack: false});
    await read();
    phone.player.pressBack();
    await phone.waitUntilHidden('Close');
  });
}

test("a page leads to Android's apps, or to where one goes without them", async ({phone}) => {
  test.skip(phone.platform === 'ios', 'Its pages name apps by plain addresses');
  phone.start({missingApps: ['bank']});
  await phone.waitUntilVisible('SIGN UP');
  phone.getAppExport('openWebView')({source: 'https://zarn.example/rules'});
  const page = 'S.browser_fallback_url=https%3A%2F%2Fbank.example%2Fpay%3Fid%3D7';
  await phone.pressLink(`intent://pay?id=7#Intent;scheme=venmo;package=com.venmo;${page};end`);
  await phone.waitForSystemEvent('opens venmo://pay?id=7');
  await phone.pressLink(`intent://pay?id=7#Intent;scheme=bank;package=example.bank;${page};end`);
  await phone.waitForSystemEvent('opens https://bank.example/pay?id=7');
  // Without a scheme or a fallback address, only the package name is left, which leads to the
  // app's entry in the store.
  await phone.pressLink('intent:#Intent;package=example.bank;end');
  await phone.waitForSystemEvent('opens market://details?id=example.bank');
});

test('a frame inside a page starts other apps only when it is touched', async ({phone}) => {
  test.skip(phone.platform === 'android', 'Its web view tells frames and pages apart for nobody');
  phone.start();
  await phone.waitUntilVisible('SIGN UP');
  phone.getAppExport('openWebView')({source: 'https://zarn.example/rules'});
  await phone.waitUntilVisible('Close');
  // Unlike `pressLink`, this direct call doesn't pass `isTouched`, so the frame asks for the load
  // by itself. The touched link comes second, so that waiting for its event gives an event of the
  // first link time to show up.
  phone.player.requestPageLoad('tel:1900555', {isInFrame: true});
  await phone.pressLink('venmo://pay', {isInFrame: true});
  await phone.waitForSystemEvent('opens venmo://pay');
  expect(phone.hasSystemEvent('opens tel:1900555')).toBe(false);
});

test('who refuses the camera can still send a file of an ID', async ({phone}) => {
  phone.start({signedInAs: 'ann', deniedPermissions: ['camera']});
  await phone.waitUntilVisible('Promos');
  phone.open('@verifyIdentity/photoIdUpload');
  await phone.press('UPLOAD ID TO VERIFY');
  // `pressLink` retries until a web view takes the link, so this step passes only if the page
  // opened despite the refused camera.
  await phone.pressLink('mailto:support@zarn.example');
  // iOS asks by itself, once the page wants the camera.
  expect(phone.hasSystemEvent('asks for camera')).toBe(phone.platform === 'android');
});

test('a page that could not be loaded can be tried again', async ({phone}) => {
  phone.start();
  await phone.waitUntilVisible('SIGN UP');
  // The phone goes offline before the page opens, so that the first load fails, and is online
  // again before the retry.
  phone.player.setOnline(false);
  phone.getAppExport('openWebView')({source: 'https://zarn.example/rules', isUrlExternal: true});
  await phone.waitUntilVisible('TRY AGAIN');
  phone.player.setOnline(true);
  await phone.press('TRY AGAIN');
  await phone.waitUntilHidden('TRY AGAIN');
  // Only what the page leads to belongs there.
  expect(phone.hasSystemEvent('opens https://zarn.example/rules')).toBe(false);
  // Shows that links from the reloaded page do reach other apps, which gives the check above its
  // meaning.
  await phone.pressLink('https://zarn.example/more');
  await phone.waitForSystemEvent('opens https://zarn.example/more');
});

test('a photo of the player becomes the profile picture', async ({phone}) => {
  phone.start({signedInAs: 'ann'});
  await phone.waitUntilVisible('Promos');
  phone.open('@profile/home');
  await phone.press('Change');
  await phone.press('PHOTO LIBRARY');
  await phone.waitUntilVisible('Successfully Updated Profile Picture');
});

test('who allows the location in the settings comes back to where it was missing', async ({phone}) => {
  phone.start({signedInAs: 'ann'});
  await phone.waitUntilVisible('Promos');
  phone.open('@location/locationAccessDenied');
  await phone.press('OPEN SETTINGS');
  await phone.waitForSystemEvent('opens the settings');
  // The permission is granted before the player returns, so that a check on return already finds
  // it.
  phone.player.grantPermission('location');
  phone.player.leaveAndReturn();
  await phone.waitUntilHidden('OPEN SETTINGS');
  await phone.waitUntilVisible('Promos');
});

test('who refuses the camera is led to the settings', async ({phone}) => {
  // `startAt` waits for the first screen and the player's data before it opens the profile, so no
  // wait for "Promos" is needed here.
  await phone.startAt('/?signedInAs=ann&screen=@profile/home', {deniedPermissions: ['camera']});
  await phone.press('Change');
  await phone.press('TAKE PHOTO');
  await phone.press('Take me to settings');
  await phone.waitForSystemEvent('opens the settings');
});
