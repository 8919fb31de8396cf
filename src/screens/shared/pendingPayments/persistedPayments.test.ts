import {registerNavigationScreens} from '@/main/registry/registerScreens';
import {selectPendingPayments, getSignedInUserId, store} from '@/store';
import {rehydrated} from '@/store/globalActions';
import {prepareBackend} from '@/testing/backend';
import {trackPendingPayments} from '@/testing/trackPendingPayments';
import {sleep} from '@/utils';

const backend = prepareBackend({signedInAs: 'ann', advancesTimers: true});

beforeAll(registerNavigationScreens);

// Payments with only the fields that the first app version saved. Newer versions must restore them after an update.
const deposit = {kind: 'deposit', method: 'walletCard', amount: 31_00};
const withdrawal = {kind: 'withdrawal', method: 'paypal', amount: 31_00};
const entry = {
  kind: 'entry',
  amount: 5_00,
  contestId: 'pick-em',
  contestType: 'multiLine',
  contestRenderType: 'multiLine',
  prizeType: 'default',
  selections: {q1: 'q1-over', q2: 'q2-under'},
};

const startAppWithPayments = (savedPayments: {[id: string]: unknown}) =>
  store.dispatch(rehydrated({payments: JSON.parse(JSON.stringify(savedPayments))}));

/** Waits until all payments are settled, and returns the translation keys of the banners that were shown. */
async function trackUntilSettled() {
  const tracker = trackPendingPayments();
  await tracker.waitUntilSettled();
  tracker.stop();
  return tracker.shownMessages;
}

test('a completed deposit that an older app version saved is reported after the app starts', async () => {
  const ann = backend.world.accounts.find(getSignedInUserId())!;
  startAppWithPayments({old: {...deposit, playerId: ann.id, sentAt: Date.now()}});
  backend.world.payments.chargeSavedCard(ann, 31_00, ann.cards[0]!._id, '123');
  expect(await trackUntilSettled()).toEqual(['wallet.deposit.success']);
});

test.each([deposit, withdrawal, entry])(
  'a payment of the kind "$kind" that an older app version saved is reported as not found after its processing time',
  async payment => {
    startAppWithPayments({old: {...payment, playerId: getSignedInUserId(), sentAt: Date.now()}});
    expect(await trackUntilSettled()).toEqual([`openPayments.notFound.${payment.kind}`]);
  },
);

test.each([
  ['all IDs of older transactions', true],
  ['no IDs of older transactions', false],
])(
  'a deposit that was saved with %s is found on a later page of the transaction list',
  async (_, hasAllExistingIds) => {
    const ann = backend.world.accounts.find(getSignedInUserId())!;
    const {transactions} = backend.world.money;
    const existingIds = hasAllExistingIds
      ? transactions.filter(({playerId}) => playerId === ann.id).map(({id}) => id)
      : [];
    startAppWithPayments({
      lost: {...deposit, playerId: ann.id, sentAt: Date.now(), existingIds, hasAllExistingIds},
    });
    backend.world.payments.chargeSavedCard(ann, 31_00, ann.cards[0]!._id, '123');
    await sleep(1000);
    for (let count = 0; count < 45; count += 1) backend.world.money.chargeFee(ann.id, 1_00, "Pick 'Em Entry");
    expect(await trackUntilSettled()).toEqual(['wallet.deposit.success']);
  },
);

test('only valid saved payments are restored when the app starts', () => {
  const playerId = getSignedInUserId();
  const validDeposit = {...deposit, playerId, sentAt: Date.now()};
  startAppWithPayments({
    valid: validDeposit,
    null: null,
    string: 'deposit',
    withoutPlayer: {...validDeposit, playerId: undefined},
    withoutAmount: {...validDeposit, amount: null},
    withUnknownKind: {...validDeposit, kind: 'loan'},
    withoutContest: {...entry, playerId, sentAt: 1, contestId: undefined},
  });
  expect(selectPendingPayments(store.getState()).map(({id}) => id)).toEqual(['valid']);
});
