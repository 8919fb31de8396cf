/*
 * Checks how the app works with web views, other apps and the phone's settings. The tests open
 * most pages directly through the app's exports or `openModal`, then act as the player or the web
 * page. What leaves the app is recorded as system events, such as "opens" with an address, which
 * the tests wait for or check to be absent. An absence only means something once the app has had
 * time to react, so such checks follow a wait or a later event.
 */
import {setTimeout as wait} from 'node:timers/promises';

import {expect, test} from './phone';

test('the share sheet opens with the message and the image', async ({phone}) => {
  phone.start();
  await phone.waitUntilVisible('SIGN UP');
  // Calls the app's own share function, so the test doesn't need an entry or a screen with a share
  // button.
  await phone
    .getAppExport('shareSheet')
    .open({message: 'My entry', image: 'data:image/png;base64,iVBORw0KGgo='});
  await phone.waitForSystemEvent('shares My entry with an image');
});

test('links to mail addresses and phone numbers in a web view open in other apps', async ({phone}) => {
  phone.start();
  await phone.waitUntilVisible('SIGN UP');
  phone.getAppExport('openWebView')({source: 'https://zarn.example/rules'});
  // Both links are pressed in the same web view, so the second one also shows that the page still
  // works after the first.
  for (const url of ['mailto:support@zarn.example', 'tel:18004262537']) {
    await phone.pressLink(url);
    await phone.waitForSystemEvent(`opens ${url}`);
  }
});

// Runs the same steps for both containers, since each has to pass the back button on to its web
// view.
for (const openAsOverlay of [false, true]) {
  const container = openAsOverlay ? 'an overlay' : 'a modal';
  test(`Android's back button returns to the previous page of a web view in ${container}, and closes it on the first page`, async ({
    phone,
  }) => {
    test.skip(phone.platform === 'ios', 'On iOS, web views handle the back swipe themselves');
    phone.start();
    await phone.waitUntilVisible('SIGN UP');
    phone.getAppExport('openWebView')({source: 'https://zarn.example/faq', openAsOverlay});
    await phone.waitUntilVisible('Close');
    // A redirect shows nothing that the test could wait for, and neither does a back press that is
    // ignored, so the test waits for a fixed time.
    const waitForApp = () => wait(500);
    // Gives the web view a previous page to return to.
    phone.player.redirectPage('https://zarn.example/faq/deposits');
    await waitForApp();

    // The back button must not reach the web view behind a popup.
    phone.getAppExport('showPopup')({title: 'In front', buttons: [{text: 'GOT IT'}]});
    await phone.waitUntilVisible('GOT IT');
    phone.player.pressBack();
    await waitForApp();
    // Has to be checked before the next back press, which does cause this event.
    expect(phone.hasSystemEvent('the page goes back')).toBe(false);
    await phone.press('GOT IT');
    await phone.waitUntilHidden('GOT IT');

    // With the popup gone, the same button now reaches the web view. It goes back a page and stays
    // open.
    phone.player.pressBack();
    await phone.waitForSystemEvent('the page goes back');
    expect(phone.player.isVisible('Close')).toBe(true);
    // Reports the first page, with nothing before it. The next back press therefore closes the web
    // view.
    phone.player.redirectPage('https://zarn.example/faq', {canGoBack: false});
    await waitForApp();
    phone.player.pressBack();
    await phone.waitUntilHidden('Close');
  });
}

test("intent links in a web view open the Android app or, if it's missing, its website or store page", async ({
  phone,
}) => {
  test.skip(phone.platform === 'ios', 'Only Android has intent links');
  // Only the bank's app is missing, so the links below cover both an installed and a missing app.
  phone.start({missingApps: ['bank']});
  await phone.waitUntilVisible('SIGN UP');
  phone.getAppExport('openWebView')({source: 'https://zarn.example/rules'});
  // The address is percent-encoded to fit into the intent link. Its ending `%3Fid%3D7` has to come
  // out as `?id=7`.
  const fallback = 'S.browser_fallback_url=https%3A%2F%2Fbank.example%2Fpay%3Fid%3D7';
  // The app is installed, so the fallback is ignored. The address to open combines the value of
  // `scheme` with the part of the link before `#Intent`.
  await phone.pressLink(`intent://pay?id=7#Intent;scheme=venmo;package=com.venmo;${fallback};end`);
  await phone.waitForSystemEvent('opens venmo://pay?id=7');
  // The same link for the missing app leads to the decoded fallback.
  await phone.pressLink(`intent://pay?id=7#Intent;scheme=bank;package=example.bank;${fallback};end`);
  await phone.waitForSystemEvent('opens https://bank.example/pay?id=7');
  // Without a scheme or a fallback, only the package is left, which is enough to find the store
  // page.
  await phone.pressLink('intent:#Intent;package=example.bank;end');
  await phone.waitForSystemEvent('opens market://details?id=example.bank');
});

test('a frame in a web page opens other apps only after a tap', async ({phone}) => {
  test.skip(phone.platform === 'android', "Android's web view doesn't report whether a link is in a frame");
  phone.start();
  await phone.waitUntilVisible('SIGN UP');
  phone.getAppExport('openWebView')({source: 'https://zarn.example/rules'});
  await phone.waitUntilVisible('Close');
  // The frame asks for this address without a tap. The tapped link comes second, so by the time
  // its event arrives, the app has already had the chance to open the first one.
  phone.player.requestPageLoad('tel:1900555', {isInFrame: true});
  await phone.pressLink('venmo://pay', {isInFrame: true});
  await phone.waitForSystemEvent('opens venmo://pay');
  expect(phone.hasSystemEvent('opens tel:1900555')).toBe(false);
});

test('the page for uploading an ID opens even if the player denies the camera', async ({phone}) => {
  phone.start({signedInAs: 'ann', deniedPermissions: ['camera']});
  await phone.waitUntilVisible('Promos');
  phone.openModal('@verifyIdentity/photoIdUpload');
  await phone.press('UPLOAD ID TO VERIFY');
  // Pressing a link inside the page shows that the page did open despite the denied permission.
  await phone.pressLink('mailto:support@zarn.example');
  // iOS requests the permission itself when the page uses the camera.
  expect(phone.hasSystemEvent('asks for camera')).toBe(phone.platform === 'android');
});

test('the player can reload a web page that failed to load', async ({phone}) => {
  phone.start();
  await phone.waitUntilVisible('SIGN UP');
  // Goes offline before the web view opens, so that its first load fails.
  phone.player.setOnline(false);
  phone.getAppExport('openWebView')({source: 'https://zarn.example/rules', isUrlExternal: true});
  await phone.waitUntilVisible('TRY AGAIN');
  // The connection has to be back before the button is pressed, or the page would fail again.
  phone.player.setOnline(true);
  await phone.press('TRY AGAIN');
  await phone.waitUntilHidden('TRY AGAIN');
  // With `isUrlExternal`, only links on the page open in the browser, not the page itself.
  expect(phone.hasSystemEvent('opens https://zarn.example/rules')).toBe(false);
  await phone.pressLink('https://zarn.example/more');
  await phone.waitForSystemEvent('opens https://zarn.example/more');
});

test('the player can choose a photo as the profile picture', async ({phone}) => {
  phone.start({signedInAs: 'ann'});
  await phone.waitUntilVisible('Promos');
  phone.openModal('@profile/home');
  await phone.press('Change');
  await phone.press('PHOTO LIBRARY');
  await phone.waitUntilVisible('Successfully Updated Profile Picture');
});

test('the screen for a denied location closes after the player allows the location in the settings', async ({
  phone,
}) => {
  phone.start({signedInAs: 'ann'});
  await phone.waitUntilVisible('Promos');
  phone.openModal('@location/locationAccessDenied');
  await phone.press('OPEN SETTINGS');
  await phone.waitForSystemEvent('opens the settings');
  // The permission is granted before the player returns, so the app finds the location allowed
  // when it is in front again.
  phone.player.grantPermission('location');
  phone.player.leaveAppAndReturn();
  await phone.waitUntilHidden('OPEN SETTINGS');
  // Closing the screen has to lead back to the page that was open behind it.
  await phone.waitUntilVisible('Promos');
});

test('a player who denied the camera can open the settings from the profile picture', async ({phone}) => {
  // The camera is denied from the start, so TAKE PHOTO leads to the offer to open the settings
  // instead of the camera.
  await phone.startAt('/?signedInAs=ann&screen=@profile/home', {deniedPermissions: ['camera']});
  await phone.press('Change');
  await phone.press('TAKE PHOTO');
  await phone.press('Take me to settings');
  await phone.waitForSystemEvent('opens the settings');
});
