import {registerNavigationScreens} from '@/main/registry/registerScreens';
import {selectPendingPayments, getSignedInUserId, store} from '@/store';
import {rehydrated} from '@/store/globalActions';
import {prepareBackend} from '@/testing/backend';
import {trackPendingPayments} from '@/testing/trackPendingPayments';
import {sleep} from '@/utils';

const backend = prepareBackend({signedInAs: 'ann', advancesTimers: true});

beforeAll(registerNavigationScreens);

/** As the first clients wrote them: whatever a note holds by now, players may start with one of these. */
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

const start = (notes: {[id: string]: unknown}) =>
  store.dispatch(rehydrated({payments: JSON.parse(JSON.stringify(notes))}));

test('a deposit that an older client has sent is told after a start with this one', async () => {
  const ann = backend.world.accounts.find(getSignedInUserId())!;
  start({old: {...deposit, playerId: ann.id, sentAt: Date.now()}});
  backend.world.payments.chargeSavedCard(ann, 31_00, ann.cards[0]!._id, '123');

  const followed = trackPendingPayments();
  await followed.waitUntilSettled();
  followed.stop();
  expect(followed.shownMessages).toEqual(['wallet.deposit.success']);
});

test.each([deposit, withdrawal, entry])(
  'an older note of a $kind is looked for until it can’t arrive any more',
  async note => {
    start({old: {...note, playerId: getSignedInUserId(), sentAt: Date.now()}});
    const followed = trackPendingPayments();
    await followed.waitUntilSettled();
    followed.stop();
    expect(followed.shownMessages).toEqual([`openPayments.notFound.${note.kind}`]);
  },
);

test.each([
  ['knows all that there was before', true],
  ['knows nothing of it', false],
])(
  'a deposit is found behind an evening that was played elsewhere, by a note that %s',
  async (_, hasAllExistingIds) => {
    const ann = backend.world.accounts.find(getSignedInUserId())!;
    const {transactions} = backend.world.money;
    const existingIds = hasAllExistingIds
      ? transactions.filter(({playerId}) => playerId === ann.id).map(({id}) => id)
      : [];
    start({lost: {...deposit, playerId: ann.id, sentAt: Date.now(), existingIds, hasAllExistingIds}});
    backend.world.payments.chargeSavedCard(ann, 31_00, ann.cards[0]!._id, '123');
    await sleep(1000);
    for (let entry = 0; entry < 45; entry += 1) backend.world.money.chargeFee(ann.id, 1_00, "Pick 'Em Entry");

    const followed = trackPendingPayments();
    await followed.waitUntilSettled();
    followed.stop();
    expect(followed.shownMessages).toEqual(['wallet.deposit.success']);
  },
);

test('what is no note is dropped, and leaves the others', () => {
  const playerId = getSignedInUserId();
  const good = {...deposit, playerId, sentAt: Date.now()};
  start({
    good,
    nothing: null,
    text: 'deposit',
    nobodys: {...good, playerId: undefined},
    ofNoAmount: {...good, amount: null},
    ofNoKind: {...good, kind: 'loan'},
    ofNoContest: {...entry, playerId, sentAt: 1, contestId: undefined},
  });
  expect(selectPendingPayments(store.getState()).map(({id}) => id)).toEqual(['good']);
});
