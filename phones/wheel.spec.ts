import {wheels} from '../sandbox/world/wheel';

import {expect, test} from './phone';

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

test('fingers that move across go back on iPhones, but not from the wheel that they turn', async ({
  phone,
}) => {
  test.skip(phone.platform === 'android', 'goes back at its edges only');
  phone.start({signedInAs: 'ann'});
  await phone.waitUntilVisible('Promos');
  const navigation = phone.getAppExport('navigation');
  const lowest = navigation.getRootScreenId();
  await navigation.push(lowest, {name: '@helpCenter/aboutZarn'});
  await phone.drag('About Zarn', {x: 200});
  await phone.waitUntilHidden('About Zarn');
  await navigation.push(lowest, {name: '@wheels/wheelSpinPage', inputs: spin});
  await expect.poll(() => phone.player.getObstacle('SKIP')).toBeUndefined();
  expect(phone.player.drag('SKIP', {x: 200})).toBe(false);
});

test('the wheel turns beside the client, is felt, and lands where it was decided', async ({
  phone,
  sandbox,
}) => {
  sandbox.control.changeConfiguration({defaults: {wheels: {duration: 1}}});
  phone.start({signedInAs: 'ann'});
  await phone.waitUntilVisible('Promos');
  phone.open('@wheels/wheelSpinPage', spin);
  await phone.waitUntilVisible('SKIP');
  // As one turns a wheel.
  phone.player.pullDownSheet();
  await phone.waitForSystemEvent('feels medium');
  await phone.waitUntilVisible('$162');
  await phone.waitUntilVisible('(32.4x)');
  await phone.press('CLOSE');
  await phone.waitUntilHidden('SPIN AGAIN FOR $5');
  expect(phone.errors).toEqual([]);
});

test('why an entry was refused stays to be read, though its amount is drawn anew and takes the focus', async ({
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
  control.mockNextResponse('POST', '/api/v1/contests/:contestId/entries/prizes', {status: 500, times: 3});
  await phone.press('PLACE ENTRY & SPIN');
  await phone.press('ALLOW');
  await phone.waitUntilVisible('RETRY');
  await phone.waitUntilHidden('RETRY');
  await expect.poll(() => phone.player.hasFocus('ENTRY AMOUNT:')).toBe(true);
  // Until a banner that is closed would have gone.
  await new Promise(resolve => setTimeout(resolve, 700));
  const reason = 'Entry did not submit as a result of odds movement after submission.';
  expect(phone.player.isVisible(reason)).toBe(true);
  await phone.fill('ENTRY AMOUNT:', '5');
  // By itself it would stay longer.
  await expect.poll(() => phone.player.isVisible(reason), {timeout: 5000}).toBe(false);
});
