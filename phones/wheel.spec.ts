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
  onSeen: () => {},
};

test('the wheel turns beside the client, is felt, and lands where it was decided', async ({
  phone,
  sandbox,
}) => {
  sandbox.control.configuration({defaults: {wheels: {duration: 1}}});
  phone.start({signedInAs: 'ann'});
  await phone.sees('Promos');
  phone.open('@wheels/wheelSpinPage', spin);
  await phone.sees('SKIP');
  // As one turns a wheel.
  phone.player.pullDownSheet();
  await phone.notices('feels medium');
  await phone.sees('$162');
  await phone.sees('(32.4x)');
  await phone.press('CLOSE');
  await phone.misses('SPIN AGAIN FOR $5');
  expect(phone.faults).toEqual([]);
});
