/*
 * Drives the app through the `phone` fixture, with configuration and backend replies steered by
 * `sandbox.control`. Each test signs in as ann and waits for 'Promos' before it opens a wheel
 * screen. The first two hand `spin` straight to the spin page, so they need no submitted entry,
 * while the last one goes through the entry form and its failures.
 */
import {setTimeout as wait} from 'node:timers/promises';

import {wheels} from '../sandbox/world/wheel';

import {expect, test} from './phone';

/**
 * Amounts are in cents: 500 * 32.4 = 16200, which the page shows as $162, and the fee of 500
 * appears as $5.
 */
const spin = {
  entryId: 'e1',
  contestId: 'whirlo',
  entryFee: 500,
  multiplier: 32.4,
  potentialPayout: 500 * 32.4,
  wheelSegments: wheels.standard,
  winningSegmentIndex: 3,
  entrySelections: [],
  rawSelections: {},
  onResultShown: () => {},
};

test('swiping right goes back on iOS, except on the screen where the player spins the wheel', async ({
  phone,
}) => {
  test.skip(phone.platform === 'android', 'Android only goes back when the swipe starts at the edge');
  phone.start({signedInAs: 'ann'});
  await phone.waitUntilVisible('Promos');
  const navigation = phone.getAppExport('navigation');
  const rootScreenId = navigation.getRootScreenId();
  // An ordinary page comes first to prove that a drag of 200 does go back. Otherwise, the refusal
  // below could just mean that the drag is too short.
  await navigation.push(rootScreenId, {name: '@helpCenter/aboutZarn'});
  await phone.drag('About Zarn', {x: 200});
  await phone.waitUntilHidden('About Zarn');
  await navigation.push(rootScreenId, {name: '@wheels/wheelSpinPage', inputs: spin});
  // SKIP must be uncovered first, because something in front of it could also make the drag fail.
  await expect.poll(() => phone.player.getObstacle('SKIP')).toBeUndefined();
  expect(phone.player.drag('SKIP', {x: 200})).toBe(false);
});

test('the wheel spins with haptic feedback and stops at the payout of the entry', async ({
  phone,
  sandbox,
}) => {
  sandbox.control.changeConfiguration({defaults: {wheels: {duration: 1}}});
  phone.start({signedInAs: 'ann'});
  await phone.waitUntilVisible('Promos');
  phone.openModal('@wheels/wheelSpinPage', spin);
  await phone.waitUntilVisible('SKIP');
  // On iOS, the wheel is in a sheet. Swiping down to spin it must not close the sheet.
  phone.player.pullDownSheet();
  await phone.waitForSystemEvent('feels medium');
  await phone.waitUntilVisible('$162');
  await phone.waitUntilVisible('(32.4x)');
  await phone.press('CLOSE');
  await phone.waitUntilHidden('SPIN AGAIN FOR $5');
  expect(phone.errors).toEqual([]);
});

test('the reason for a rejected entry stays visible until the player types, even if the amount field reloads', async ({
  phone,
  sandbox,
}) => {
  phone.start({signedInAs: 'ann'});
  phone.mockAllowedLocation();
  await phone.waitUntilVisible('Promos');
  phone.getAppExport('goToMultiLineWheelsContest')({
    contestId: 'whirlo',
    componentId: '@NavigationRoots/Lobby',
  });
  await phone.press('CLOSE');
  await phone.press('OVER');
  await phone.press('GTW @ EMB');
  await phone.waitUntilHidden('PAG');
  await phone.press('OVER');
  await phone.press('Other');
  await phone.fill('ENTRY AMOUNT:', '7.5');

  const {control} = sandbox;
  const oddsMoved = {status: 400, body: {code: 'contest.195', status: 400}};
  control.mockNextResponse('POST', '/api/v5/contests/:contestId/entries', oddsMoved);
  // Three failures bring up RETRY. The test never presses it, so the field has to recover without
  // the player once the mocked responses are used up.
  control.mockNextResponse('POST', '/api/v1/contests/:contestId/entries/prizes', {status: 500, times: 3});
  await phone.press('PLACE ENTRY & SPIN');
  await phone.press('ALLOW');
  await phone.waitUntilVisible('RETRY');
  await phone.waitUntilHidden('RETRY');
  await expect.poll(() => phone.player.hasFocus('ENTRY AMOUNT:')).toBe(true);
  // If the reloaded field had closed the banner, its animation would have ended by now.
  await wait(700);
  const reason = 'Entry did not submit as a result of odds movement after submission.';
  // Checks once instead of polling, because the banner has to be there at this moment, after the
  // reload.
  expect(phone.player.isVisible(reason)).toBe(true);
  await phone.fill('ENTRY AMOUNT:', '5');
  // Without the new amount, the banner would stay longer than this timeout.
  await expect.poll(() => phone.player.isVisible(reason), {timeout: 5000}).toBe(false);
});
