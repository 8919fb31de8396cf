/*
 * Plays contest entries through the sandbox's API as a logged-in player and checks statuses, error
 * codes and balances. In a typical paid flow, fetchQuestions finds picks, prepareEntry prices
 * them, and the returned request is posted as an entry; the prices must be fetched first, because
 * the request carries them back to the server. Tests then steer the outcome through
 * `sandbox().control` and can inspect `sandbox().world` directly. Two kinds of waiting occur:
 * `sleep` lets a submitted entry be accepted or rejected, while `advanceClock` moves the sandbox's
 * own time.
 */
import type {
  ContestEntry,
  MultiLineContestType,
  MultiLineQuestionType,
  QuestionGroupType,
} from '@/services/records';
import {getWheelSpinPropsFromMultiLineEntry} from '@/utils/contests';
import {sleep} from '@/utils/timing';

import {createLocationToken} from './location';
import {prepareSandbox, type LoggedInPlayer} from './testing';
import {wheels} from './world/wheel';

/**
 * The tests count on fresh state each time. For example, the cancellation test expects ann to hold
 * exactly 250_00 at the end, although earlier tests spend and win money with the same player.
 */
const {logIn, sandbox} = prepareSandbox();

/**
 * The group carries the team ID and promotion data that fetchQuestions filters by, while
 * createSelections needs just the question.
 */
type OfferedQuestion = {group: QuestionGroupType; question: MultiLineQuestionType};

/** Returns one question per team, without promotions. */
async function fetchQuestions(player: LoggedInPlayer, contestId: string, renderType = 'multiLine') {
  // The server filters by status and render type; the wheel tests pass 'wheels' to get questions
  // that suit that contest.
  const {body} = await player.get(
    `/api/v1/contests/multiLine/${contestId}?questionStatus=available&renderType=${renderType}`,
  );
  // The defaults here and for `qG` below turn an undefined list into an empty one, so a contest
  // without sections yields an empty array instead of an exception.
  const {sections = []}: MultiLineContestType = body.data.multiLineContest;
  // Setting an existing key replaces the value but keeps its position. Groups of teams A, B, A
  // thus give two results in the order A, B, where A holds the question from its second group.
  const byTeam = new Map<string, OfferedQuestion>();
  for (const group of sections.flatMap(({qG = []}) => qG)) {
    // `pci` is an index into the question's `c` list. The first question whose entry at that index
    // has exactly two choices is taken, so a group without one contributes nothing.
    const question = group.q.find(({c, pci}) => c[pci]!.c.length === 2);
    // Groups with promotion data are skipped, which is why the test about disallowed rewards has
    // to look up a promotion in the world itself.
    if (question && !group.promoData) byTeam.set(group.teamId!, {group, question});
  }
  return [...byTeam.values()];
}

/**
 * Picks the first choice at the question's `pci` index, the same index that fetchQuestions checked
 * for two choices. The result is keyed by question ID, so two questions give an object with two
 * keys, and its key order gives the tests their "first" question.
 */
const createSelections = (questions: OfferedQuestion[]) =>
  Object.fromEntries(
    questions.map(({question}) => [question._id, {choiceId: question.c[question.pci]!.c[0]![0]}]),
  );

/** Picks questions and fetches their prizes. Returns the prizes and the request body for submitting the entry. */
async function prepareEntry(
  player: LoggedInPlayer,
  contestId: string,
  count: number,
  renderType = 'multiLine',
) {
  // `slice` doesn't complain if fewer questions are on offer than requested; the entry would then
  // simply have fewer picks.
  const selections = createSelections((await fetchQuestions(player, contestId, renderType)).slice(0, count));
  // Prices exactly the selections that are submitted later. The profit boost test also reads the
  // applicable wallets from this response.
  const {body: prizes} = await player.post(`/api/v1/contests/${contestId}/entries/prizes`, {
    groupIds: ['g1'],
    selections,
    getApplicableWallets: true,
    getApplicableEntryFeeLimits: true,
  });
  // The fee is sent as a string, although balances are compared as numbers. The prizes are echoed
  // unchanged, since a submission whose prizes don't match the current odds is rejected with
  // contest.195.
  return {
    prizes,
    request: {
      groupIds: ['g1'],
      selections,
      entryFee: '1000',
      prizeType: renderType === 'wheels' ? 'wheels' : 'default',
      prizesPerGroup: prizes.prizesPerGroup,
    },
  };
}

test.each([
  ['win', 'win', true],
  ['lose', 'lose', false],
] as const)(
  'an entry whose picks %s is charged, accepted, and settled with the correct payout',
  async (outcome, indicator, isPaid) => {
    const ann = await logIn('ann');
    const {request, prizes} = await prepareEntry(ann, 'pick-em', 3);
    // Read before submitting, because the fee is charged on submission and not at settlement.
    const previousBalance = await ann.balance();

    const created = await ann.post('/api/v5/contests/pick-em/entries', request);
    const {_id, entryStatus} = created.body.createdEntry;
    const fetchLiveEntries = async (status: string) =>
      (await ann.get(`/api/v1/entries/user/${ann.userId}/live?statuses[]=${status}`)).body.entries;

    expect(entryStatus).toBe('pending');
    expect(await fetchLiveEntries('pending')).toEqual([expect.objectContaining({_id, userId: ann.userId})]);
    // The fee is already gone while the entry is still pending.
    expect(await ann.balance()).toBe(previousBalance - 1000);

    // Without this wait, the entry could still be pending when its status is read below.
    await sleep(450);
    const pending = await ann.get(`/api/v1/contests/pick-em/entries/${_id}`);
    expect(pending.body.entry.entryStatus).toBe('open');
    // The client backend learns later that the entry was accepted.
    expect(await fetchLiveEntries('open')).toEqual([]);
    // Up to here the two endpoints disagree: the contest route reports the entry as open, but the
    // list of live entries doesn't contain it. Moving the clock by a second brings them together.
    sandbox().control.advanceClock({seconds: 1});
    expect(await fetchLiveEntries('open')).toEqual([expect.objectContaining({_id})]);

    sandbox().control.settle({entryId: _id, outcome});
    const {entry}: {entry: ContestEntry} = (await ann.get(`/api/v1/contests/pick-em/entry/${_id}`)).body;
    // The prize table is read at the number of picks: index 3 for three picks here, index 2 for
    // two picks in the profit boost test.
    const {multiplier} = prizes.prizesPerGroup.g1.default[3];
    // The small addend keeps floating-point error from costing a unit. For example, 1000 * 1.005
    // evaluates to 1004.9999999999999, which would be floored to 1004 instead of 1005.
    const payout = isPaid ? Math.floor(1000 * multiplier + 1e-6) : 0;

    expect(entry).toMatchObject({status: 'closed', indicator});
    expect(entry.selections?.map(pick => pick.indicator)).toEqual(Array(3).fill(indicator));
    // With a multiplier of 6, a win would pay 6000 and leave the balance 5000 above its start; a
    // loss leaves it 1000 below.
    expect(await ann.balance()).toBe(previousBalance - 1000 + payout);
    const history = await ann.get(`/api/v1/entries/user/${ann.userId}/history?page=1&count=25`);
    expect(history.body.entries[0]._id).toBe(_id);
  },
);

test('the wheel stops at the segment of the drawn number, and the entry pays its multiplier', async () => {
  const ann = await logIn('ann');
  const {request} = await prepareEntry(ann, 'whirlo', 2, 'wheels');
  let last;
  // Uses the start of each segment as the drawn number, so the loop lands on each segment of the
  // standard wheel once.
  for (const {start} of wheels.standard) {
    // Has to precede the submission, because the prize data is read from the entry that the
    // submission creates.
    sandbox().control.setBehavior({wheelNumber: start});
    const {createdEntry} = (await ann.post('/api/v5/contests/whirlo/entries', {...request, entryFee: '100'}))
      .body;
    const {options} = createdEntry.prizeData.g1;
    // The layout is requested for the options of this very entry, so that the helper below gets an
    // entry and a wheel that belong together.
    const {layout} = (await ann.post('/api/v1/contests/multiLine/wheelLayout', {prize: {options}})).body;
    // The picks are blanked, so the segment found below can depend only on the prize data and the
    // layout.
    const entry = {...createdEntry, contestId: 'whirlo', selections: [], rawSelections: {}};
    last = getWheelSpinPropsFromMultiLineEntry({entry, wheelLayout: layout})!;
    // Ties the position where the wheel stops to the amount promised. An index outside the array
    // gives undefined, which fails against a numeric multiplier instead of throwing.
    expect(last.wheelSegments[last.winningSegmentIndex]?.value).toBe(last.multiplier);
  }

  sandbox().control.advanceClock({seconds: 1});
  // Read after the clock has moved and after all fees were charged, so the difference below comes
  // from the settlement alone.
  const previousBalance = await ann.balance();
  // Settles just the entry from the loop's last round; the others stay as they are.
  sandbox().control.settle({entryId: last!.entryId, outcome: 'win'});
  // Relies on the entries being listed in the order of submission, as the last payout is compared
  // with the entry that was submitted last.
  const payouts = sandbox()
    .world.entries.findByPlayer(sandbox().world.accounts.find(ann.userId)!)
    .map(({payout}) => payout);
  expect(payouts.at(-1)).toBe(Math.floor(last!.potentialPayout));
  // Sums the payouts of all of the player's entries, so the check also fails if an entry that
  // wasn't settled here shows a payout.
  expect(await ann.balance()).toBe(previousBalance + payouts.reduce((sum, payout) => sum + payout, 0));
});

test('a squad entry pays according to its milestones, and is rejected if the app submits outdated ones', async () => {
  const ann = await logIn('ann');
  const query = `query SquadContest($id: ID!, $questionStatuses: [QuestionStatus!]!) {
    squadContest(id: $id, questionStatuses: $questionStatuses) {
      sections {statistics {statistic questions {_id teamId choice {_id}}}}
    }
  }`;
  const {body} = await ann.post('/api/v1/graphql', {
    query,
    operationName: 'SquadContest',
    variables: {id: 'trekline', questionStatuses: ['available']},
  });
  type Drafted = {_id: string; teamId: string; choice: {_id: string}};
  const players: Drafted[] = body.data.squadContest.sections[0].statistics[0].questions;
  // Keeps one player per team, the last one listed, and then at most three teams. This is the same
  // map technique as in fetchQuestions.
  const teams = [...new Map(players.map(player => [player.teamId, player])).values()].slice(0, 3);
  const selections = Object.fromEntries(teams.map(({_id, choice}) => [_id, {choiceId: choice._id}]));
  // Shared by the requests for thresholds, fee limit and entry, so that all three refer to the
  // same picks.
  const common = {groupIds: ['g1'], selections, prizeType: 'default'};
  const {thresholdsPerGroup} = (await ann.post('/api/v1/contests/trekline/entries/thresholds', common)).body;
  const limit = await ann.post(
    `/api/v1/contests/trekline/restrictions/users/${ann.userId}/max-entry-fee`,
    common,
  );
  // Makes sure that the fee of 500 used below is within the limit; otherwise a rejection could
  // have a different cause.
  expect(limit.body.maxEntryFee).toBeGreaterThanOrEqual(500);

  // Takes the thresholds as a parameter so that outdated and current ones can be submitted with an
  // otherwise identical body.
  const submitSquad = (thresholds: unknown) =>
    ann.post('/api/v5/contests/trekline/entries', {
      ...common,
      entryFee: '500',
      thresholdsPerGroup: thresholds,
    });
  // Changing the odds after the thresholds were fetched is what makes them outdated.
  sandbox().control.changeOdds({questionId: teams[0]!._id, factor: 0.5});
  expect((await submitSquad(thresholdsPerGroup)).body.code).toBe('contest.184');
  const current = (await ann.post('/api/v1/contests/trekline/entries/thresholds', common)).body;
  // Proves that the change had an effect: with the factor 0.5 on one pick, the first milestone
  // starts higher than before.
  expect(current.thresholdsPerGroup.g1[0].start).toBeGreaterThan(thresholdsPerGroup.g1[0].start);

  const {_id} = (await submitSquad(current.thresholdsPerGroup)).body.createdEntry;
  await sleep(450);
  // The fee has already been deducted here, so the final check adds the whole prize and not the
  // prize minus the fee.
  const previousBalance = await ann.balance();
  sandbox().control.settle({entryId: _id, outcome: 'win'});
  const {entry} = (await ann.get(`/api/v1/contests/trekline/entry/${_id}`)).body;
  expect(entry.progressBar.levels.map(({progress}: {progress: number}) => progress)).toEqual([1, 1, 1]);
  // The multiplier comes from the thresholds fetched before the odds changed. The check therefore
  // expects the last milestone's multiplier to be unaffected by that change, unlike the start of
  // the first. A multiplier of 10 would add 5000.
  expect(await ann.balance()).toBe(previousBalance + 500 * thresholdsPerGroup.g1.at(-1).multiplier);
});

test('a rejected entry refunds its fee to the cash and bonus balances that paid it', async () => {
  const ann = await logIn('ann');
  const {accounts, money, payments} = sandbox().world;
  // The deposit comes before the snapshot, so the snapshot includes it. Its 200 is less than the
  // fee of 1000, so it can't cover the entry alone.
  payments.addOpeningDeposit(accounts.find(ann.userId)!, 0, 200);
  // The copy matters: if the wallet object is updated in place, comparing it with itself would
  // pass whatever the refund did.
  const initialWallet = {...money.getWallet(ann.userId)};
  const {request} = await prepareEntry(ann, 'pick-em', 2);
  // Set before submitting, so that the pending entry is rejected during the wait instead of being
  // accepted.
  sandbox().control.setBehavior({entryOutcome: 'rejected'});

  const {_id} = (await ann.post('/api/v5/contests/pick-em/entries', request)).body.createdEntry;
  await sleep(450);

  expect((await ann.get(`/api/v1/contests/pick-em/entries/${_id}`)).body.entry.entryStatus).toBe('rejected');
  // Compares the whole wallet instead of a total, which would also match if the refund went to the
  // wrong balance.
  expect(money.getWallet(ann.userId)).toEqual(initialWallet);
});

test('canceling all questions of an entry refunds the fee and sends an event', async () => {
  const [ann, gia] = [await logIn('ann'), await logIn('gia')];
  const {request} = await prepareEntry(ann, 'pick-em', 2);
  const {_id} = (await ann.post('/api/v5/contests/pick-em/entries', request)).body.createdEntry;
  await sleep(450);
  const statusEvents: unknown[] = [];
  // Registered after the entry was accepted, so the acceptance can't add an event to the list that
  // is compared at the end.
  sandbox().world.events.addListener(({name, data}) => {
    if (name === 'entriesStatusesUpdated') statusEvents.push(data);
  });

  // Marks each picked question through the API as gia, while the entry belongs to ann.
  for (const questionId of Object.keys(request.selections)) {
    const path = `/api/v3/contests/pick-em/questions/${questionId}/status`;
    expect((await gia.patch(path, {newTrackingStatus: 'readyToCancel'})).status).toBe(200);
  }
  // Marking the questions doesn't refund anything yet: the balance is still 25000 - 1000 = 24000
  // until the clock moves.
  expect(await ann.balance()).toBe(250_00 - 1000);
  sandbox().control.advanceClock({seconds: 6});

  const {entry} = (await ann.get(`/api/v1/contests/pick-em/entry/${_id}`)).body;
  expect(entry).toMatchObject({status: 'canceled', indicator: 'canceled'});
  expect(await ann.balance()).toBe(250_00);
  // Exactly one event is expected, although two questions were canceled.
  expect(statusEvents).toEqual([
    expect.objectContaining({potentialNewEntryStatuses: ['active', 'canceled']}),
  ]);
});

// Each row names the player and one deviation from a valid entry, followed by the expected error
// code. A new row should break a single rule, or another check might answer first.
test.each([
  ['if the balance is too low', 'dan', {}, 'contest.43'],
  ["if the player's identity isn't verified", 'ben', {}, 'contest.131'],
  ['without a location', 'ann', {xpoint: ''}, 'contest.130'],
  ['in a state where the contest is restricted', 'ann', {xpoint: createLocationToken('WA')}, 'contest.52'],
  ['if the fee exceeds the limit', 'ann', {entryFee: '999900'}, 'contest.113'],
  ["if the fee isn't a number", 'ann', {entryFee: 'ten'}, 'contest.120'],
  ['without the offered prizes', 'ann', {prizesPerGroup: {}}, 'contest.195'],
  ['with only one pick', 'ann', {picks: 1}, 'contest.122'],
  [
    "with a reward that the player doesn't have",
    'ann',
    {walletDetails: {rewardIds: ['r999']}},
    'contest.208',
  ],
])('an entry is rejected %s', async (_, name, {xpoint, picks, ...change}: Record<string, any>, code) => {
  // `xpoint` and `picks` are separated because they don't belong in the body; the remaining
  // properties overwrite those of the valid request.
  const player = await logIn(name);
  const previousBalance = await player.balance();
  const {request} = await prepareEntry(player, 'pick-em', picks ?? 2);

  // `??` falls back to the NJ token only if the row doesn't define a location; a value given by
  // the row is sent as it is.
  const {status, body} = await player.post(
    '/api/v5/contests/pick-em/entries',
    {...request, ...change},
    {xpoint: xpoint ?? createLocationToken('NJ')},
  );

  expect({status, code: body.code}).toEqual({status: 400, code});
  // A submission that is refused outright must not charge the fee, in contrast to an entry that is
  // rejected later and refunded.
  expect(await player.balance()).toBe(previousBalance);
});

test('an entry with outdated odds is rejected until the app submits the current odds', async () => {
  const ann = await logIn('ann');
  const {request} = await prepareEntry(ann, 'pick-em', 2);
  const [questionId = ''] = Object.keys(request.selections);
  // Happens after prepareEntry, so the request now carries prizes calculated from the old odds.
  sandbox().control.changeOdds({questionId, factor: 1.2});

  expect((await ann.post('/api/v5/contests/pick-em/entries', request)).body.code).toBe('contest.195');
  // Prices the same picks again. Only the prizes are replaced below, which shows that the picks
  // themselves are still acceptable.
  const {body} = await ann.post('/api/v1/contests/pick-em/entries/prizes', request);
  const requestWithCurrentOdds = {...request, prizesPerGroup: body.prizesPerGroup};
  expect((await ann.post('/api/v5/contests/pick-em/entries', requestWithCurrentOdds)).status).toBe(200);
});

test('a wheel contest rejects picks whose chance is no longer nearly even', async () => {
  const ann = await logIn('ann');
  const {request} = await prepareEntry(ann, 'whirlo', 2, 'wheels');
  const [questionId = ''] = Object.keys(request.selections);
  sandbox().control.changeOdds({questionId, factor: 1.7});

  // Both pricing and submission must refuse the picks, even though the same picks could be priced
  // before the odds changed.
  for (const path of ['/api/v1/contests/whirlo/entries/prizes', '/api/v5/contests/whirlo/entries']) {
    expect((await ann.post(path, request)).body.code).toBe('contest.249');
  }
});

test('questions are locked when their game starts, and new entries with them are rejected', async () => {
  const ann = await logIn('ann');
  const {request} = await prepareEntry(ann, 'pick-em', 2);
  const [questionId] = Object.keys(request.selections);
  // Far enough to pass the start of the picked question's game. The game may have progressed
  // further by then, so several statuses are accepted below.
  sandbox().control.advanceClock({hours: 30});

  const {body} = await ann.get(
    `/api/v2/contests/pick-em/questions?questionIds=${questionId}&view=statusOnly`,
  );
  expect(body.questions).toEqual([
    {_id: questionId, status: expect.stringMatching(/locked|resolved|verified/)},
  ]);
  expect((await ann.post('/api/v5/contests/pick-em/entries', request)).body.code).toBe('contest.18');
  // Locking must not empty the contest. As fetchQuestions returns one question per team, this
  // requires available questions from at least five teams.
  expect((await fetchQuestions(ann, 'pick-em')).length).toBeGreaterThan(4);
});

test("applying a reward to picks that it doesn't allow returns an error code with the reason", async () => {
  const ann = await logIn('ann');
  const {rewards} = (await ann.get(`/api/v1/rewards/user/${ann.userId}`)).body;
  // Looks up the reward by type and prices the picks with it. If the player has no such reward,
  // the destructuring throws and the test fails.
  const fetchErrorCode = async (type: string, selections: object) => {
    const {_id} = rewards.find((reward: {type: string}) => reward.type === type);
    const {body} = await ann.post('/api/v1/contests/pick-em/entries/prizes', {
      groupIds: ['g1'],
      selections,
      walletDetails: {rewardIds: [_id]},
    });
    return body.code;
  };
  const questions = await fetchQuestions(ann, 'pick-em');
  const promotion = sandbox().world.questions.all.find(
    ({promotion, status}) => promotion && status === 'available',
  )!;
  const promoted = {[promotion.id]: {choiceId: promotion.lines[0]!.choices[0]!.id}};

  expect(await fetchErrorCode('riskFree', createSelections(questions.slice(0, 2)))).toBe('contest.215');
  expect(await fetchErrorCode('wheelModifier', createSelections(questions.slice(0, 2)))).toBe('contest.212');
  // The profit boost test applies this reward to two regular picks successfully, so the promoted
  // pick is what causes the error here.
  expect(await fetchErrorCode('payoutBoost', {...createSelections(questions.slice(0, 2)), ...promoted})).toBe(
    'contest.229',
  );
});

test('a profit boost increases the prizes and can be used only once', async () => {
  const ann = await logIn('ann');
  const {request, prizes} = await prepareEntry(ann, 'pick-em', 2);
  const {rewards} = (await ann.get(`/api/v1/rewards/user/${ann.userId}`)).body;
  const {_id: rewardId} = rewards.find(({type}: {type: string}) => type === 'payoutBoost');
  expect(prizes.applicableWallets.default.rewardIds).toContain(rewardId);

  const walletDetails = {rewardIds: [rewardId]};
  // The prizes have to be requested again with the reward, since the entry below must submit the
  // boosted ones.
  const {body: boosted} = await ann.post('/api/v1/contests/pick-em/entries/prizes', {
    ...request,
    walletDetails,
  });
  const [regularPrize, boostedPrize] = [prizes, boosted].map(
    ({prizesPerGroup}) => prizesPerGroup.g1.default[2],
  );
  expect(boostedPrize.payoutBoost).toBe(1.25);
  // A precision of 1 allows a deviation of less than 0.05. A regular multiplier of 3 gives 3.75,
  // so 3.7 wouldn't quite pass but 3.72 would.
  expect(boostedPrize.multiplier).toBeCloseTo(regularPrize.multiplier * 1.25, 1);

  const entry = {...request, prizesPerGroup: boosted.prizesPerGroup, walletDetails};
  const first = await ann.post('/api/v5/contests/pick-em/entries', entry);
  // Repeats the identical request after the first one has completed, so the used reward is the
  // only thing that changed.
  const second = await ann.post('/api/v5/contests/pick-em/entries', entry);
  expect(first.body.createdEntry.appliedWallets.rewards).toEqual([
    {type: 'payoutBoost', details: {boost: 1.25}},
  ]);
  expect(second.body.code).toBe('contest.209');
});

test('a free entry requires all answers, can be edited until the contest starts, and is ranked afterward', async () => {
  const ann = await logIn('ann');
  const {body} = await ann.post('/api/v1/graphql', {
    operationName: 'GameScoreContest',
    query: `query GameScoreContest($id: ID!) {
      pickEmContest(id: $id) {questions {... on GameScoreQuestionType {_id game {homeTeam {_id} awayTeam {_id}}}}}
    }`,
    variables: {id: 'final-whistle'},
  });
  type ScoreQuestion = {_id: string; game: {homeTeam: {_id: string}; awayTeam: {_id: string}}};
  // Gives all questions the same answer: the home team gets the passed score and the away team 1.
  // Passing 1 predicts a draw, and passing 2 a home win.
  const createAnswers = (homeScore: number) =>
    Object.fromEntries(
      body.data.pickEmContest.questions.map(({_id, game}: ScoreQuestion) => [
        _id,
        {[game.homeTeam._id]: homeScore, [game.awayTeam._id]: 1},
      ]),
    );
  // Free entries are sent without a fee, prize type, prizes or location.
  const submitAnswers = (selections: unknown) =>
    ann.post('/api/v5/contests/final-whistle/entries', {groupIds: ['g1'], selections}, {});

  expect((await submitAnswers({})).body.code).toBe('contest.13');
  const {_id} = (await submitAnswers(createAnswers(1))).body.createdEntry;
  // Even with complete answers, a second entry in the same contest is refused, so changes have to
  // go through the patch below.
  expect((await submitAnswers(createAnswers(1))).body.code).toBe('contest.15');
  const path = `/api/v4/contests/final-whistle/entries/${_id}`;
  expect((await ann.patch(path, {selections: createAnswers(2)})).status).toBe(200);

  sandbox().control.advanceClock({hours: 60});
  // Tries a home score of 0 once editing is closed. The last check of this test still finds the 2
  // from the earlier edit.
  expect((await ann.patch(path, {selections: createAnswers(0)})).body.code).toBe('contest.17');
  const {entries} = (await ann.get(`/api/v1/entries/user/${ann.userId}/ftp-history`)).body;
  expect(entries[0]).toMatchObject({_id, status: 'closed', header: {standing: expect.anything()}});
  expect(Object.values(entries[0].gameScoreSelections[0].selection)).toContain(2);
});

test.each([
  ['final-whistle', 'win'],
  ['final-whistle', 'lose'],
  ['daily-quiz', 'win'],
  ['daily-quiz', 'lose'],
] as const)('Control.settle can make a free entry in the contest "%s" %s', async (contestId, outcome) => {
  const {userId} = await logIn('finn');
  const {freeContests, money, accounts} = sandbox().world;
  const contest = freeContests.find(contestId)!;
  // Submits through the world instead of the API. The returned object is read again after
  // settling, so it must reflect the settlement.
  const entry = freeContests.submitRandomEntry(contest, accounts.findByUsername('finn')!);
  const previousBalance = money.getBalance(userId);
  sandbox().control.settle({entryId: entry.id, outcome});
  expect(entry.winnings > 0).toBe(outcome === 'win');
  // Winning means reaching the contest's maximum score, and losing means scoring 0, not merely
  // falling short of the maximum.
  expect(freeContests.calculateScore(entry)).toBe(outcome === 'win' ? freeContests.getMaxScore(contest) : 0);
  expect(money.getBalance(userId)).toBe(previousBalance + entry.winnings);
  // Checks the sandbox's own bookkeeping in addition to this player's balance.
  expect(sandbox().world.findWrongBalances()).toEqual([]);
});
