/*
 * Tests the sandbox through its REST and GraphQL endpoints, and compares the responses with the
 * simulated world behind them. Broad tests request many routes or queries at once and pass the
 * bodies to `expectReferencesToExist`, which searches them for translation keys and image paths.
 * Narrower tests change something, usually as the operator gia, then read it back as a player or
 * directly from the world. Most take their questions and entries from the seeded data instead of
 * creating them, so they depend on seeds of the right kind.
 */
import {EvergreenAdminContest, EvergreenContestV2} from '@/services/graphQL/evergreenContests';
import {GameScoreContestGraphQLQuery, MultiSportContestGraphQLQuery} from '@/services/graphQL/freeContests';
import {LeaderboardGraphQLQuery, LeaderboardScoreGroupGraphQLQuery} from '@/services/graphQL/leaderboards';
import {LongRunningQuestions} from '@/services/graphQL/longRunningQuestions';
import {SquadContestGraphQLQuery} from '@/services/graphQL/squadContest';

import translations from '../src/i18n/locales/en-US.json';
import {listValues, prepareSandbox} from './testing';
import {Clock, day} from './world/clock';
import {setLimit} from './world/limits';
import {Players} from './world/players';
import {getGroupIds} from './world/questions';

const {call, logIn, sandbox} = prepareSandbox();

/**
 * Each inner list of `translationKeys` holds alternatives, of which at least one must exist. A key
 * that must exist by itself is a list of one.
 */
type References = {translationKeys: string[][]; imagePaths: string[]};

/** Returns all translation keys and image paths in a response body. */
function findReferences(
  value: unknown,
  references: References = {translationKeys: [], imagePaths: []},
): References {
  if (typeof value !== 'object' || value === null) return references;
  // The cast is looser than the data: `i18nKey` and `k` can also be arrays of keys, which is why
  // the next line flattens them.
  const {i18nKey, k, path, source} = value as Record<string, string>;
  if (i18nKey ?? k) references.translationKeys.push([i18nKey ?? k!].flat());
  // Media paths bring their own leading slash, while other paths don't: `/a.png` becomes
  // `/media/a.png`, but `b.png` becomes `/user-content/b.png`.
  if (path && source)
    references.imagePaths.push(`${source === 'media' ? '/media' : '/user-content/'}${path}`);
  for (const [name, member] of Object.entries(value)) {
    // The values of these translation options are translation keys, too.
    const isTranslationKey = /^(statText|periodText|binaryType|matchupPrefix)$/.test(name);
    if (isTranslationKey && typeof member === 'string') references.translationKeys.push([member]);
    // Passes on the same `references` object, so nested finds end up in one result and the return
    // value can be ignored. Arrays work too, since `Object.entries` lists their elements.
    findReferences(member, references);
  }
  return references;
}

/**
 * Follows a key such as `a.b` through the nested groups. A missing group yields undefined for the
 * rest of the path instead of throwing. A key that stops at a group returns an object, so callers
 * must check for a string.
 */
const getTranslation = (key: string) =>
  key
    .split('.')
    .reduce<unknown>((part, name) => (part as Record<string, unknown> | undefined)?.[name], translations);

/** Checks that all translations and images in the response bodies exist. */
async function expectReferencesToExist(bodies: unknown) {
  const {translationKeys, imagePaths} = findReferences(bodies);
  const isTranslated = (keys: string[]) => keys.some(key => typeof getTranslation(key) === 'string');
  // Comparing the untranslated keys with an empty list makes a failure print the keys themselves.
  expect(translationKeys.filter(keys => !isTranslated(keys))).toEqual([]);
  const missingImages = [];
  // Many responses refer to the same image, so the set avoids requesting it repeatedly.
  for (const path of new Set(imagePaths)) {
    const {status, headers} = await call('GET', path);
    // The status alone isn't enough: a route that answers with something other than an image must
    // count as missing, too.
    if (status !== 200 || !headers['content-type']?.startsWith('image/')) missingImages.push(path);
  }
  expect(missingImages).toEqual([]);
  return {translationKeys, imagePaths};
}

test('all GET routes succeed without changing data, and refer only to existing translations and images', async () => {
  // Both log in before the values are recorded, so that any effect of a login isn't mistaken for a
  // change by a GET route.
  const [cleo, gia] = [await logIn('cleo'), await logIn('gia')];
  const {world} = sandbox();
  const me = cleo.userId;
  const [question] = world.questions.findByContest('pick-em');
  const [entry] = world.entries.findByPlayer(world.accounts.find(me)!);
  const deposit = world.payments.deposits.find(({playerId}) => playerId === me);
  // Repeats the parameter for each type, as in `entryTypes[]=evergreen&entryTypes[]=squad`, so
  // that the route receives an array.
  const types = ['evergreen', 'squad', 'pickEm', 'multiLine'].map(type => `entryTypes[]=${type}`).join('&');
  const paths = `
    /api/v3/configuration/zarn-dfs/zarn_dfs
    /api/v3/configuration/cfg1
    /texts/1/en/en-US.json
    /api/v1/users/${me}
    /api/v1/users/${me}/referral
    /api/v1/users/emails/cleo@example.test
    /api/v1/usernames/cleo
    /api/v1/transactions/${me}/${deposit!.id}
    /api/v1/payments/monitor
    /api/v1/contests/${entry!.contest.id}/entries/${entry!.id}
    /api/v2/contests/pick-em
    /api/v2/contests/pick-em/questions?questionIds=${question!.id}
    /api/v2/contests/pick-em/choices?choiceIds=${question!.lines[0]!.choices[0]!.id}&view=multiLine
    /api/v1/lobby/contests?contestStatuses[]=active&contestStatuses[]=upcoming&format=sectioned
    /api/v1/lobby/pickEm?contestStatuses[]=active
    /api/v1/contests/multiLine/pick-em?questionStatus=available&renderType=multiLine
    /api/v1/contests/multiLine/whirlo?questionStatus=available&renderType=wheels
    /api/v1/contests/multiLine/pick-em/${question!.id}?status=available
    /api/v1/contests/${entry!.contest.id}/entry/${entry!.id}
    /api/v1/entries/user/${me}/live?statuses[]=open&statuses[]=active&${types}
    /api/v1/entries/user/${me}/history?page=1&count=50&${types}
    /api/v1/entries/user/${me}/ftp-history
    /api/v1/community/wins
    /api/v1/community/spins
    /api/v1/rewards/user/${me}
    /api/v1/loyalty/levels/user/${me}
    /api/v1/payments/deposit/user/${me}
    /api/v1/payments/withdrawal/user/${me}
    /api/v1/wallet/user/${me}/balance
    /api/v1/wallet/user/${me}/transactions?page=2&count=10&sort=desc
    /api/v1/user/${me}/restrictions
    /api/v1/user/${me}/stats`;
  const operatorPaths = `
    /api/v1/admin/contests/pick-em/verification
    /api/v1/sportsbook/refresh/tasks
    /api/v1/sportsbook/market-refresh-overrides?type=suppress
    /api/v2/users?username=Cleo`;

  // Stops the time at the current moment. Otherwise, values that depend on `Date.now` could differ
  // between the two lists although no route changed them.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now());
  const initialValues = listValues(world);
  const bodies: Record<string, unknown> = {};
  const failures = [];
  for (const [list, {get}] of [
    [paths, cleo],
    [operatorPaths, gia],
  ] as const) {
    // Without `trim`, the line break at the start of the template would produce an empty first
    // path. Splitting at whitespace also means that a path can't contain spaces.
    for (const path of list.trim().split(/\s+/)) {
      const {status, body} = await get(path);
      // Collects failures instead of stopping at the first one, so a single run shows each broken
      // route with its response.
      if (status !== 200) failures.push({path, status, body});
      if (!path.startsWith('/texts')) bodies[path] = body;
    }
  }
  expect(failures).toEqual([]);
  // Compares the lines by position and keeps only those that differ, which makes a failure point
  // to the changed values.
  expect(listValues(world).filter((line, i) => line !== initialValues[i])).toEqual([]);
  jest.restoreAllMocks();
  const {translationKeys, imagePaths} = await expectReferencesToExist(bodies);
  // Guards against a hollow success: if the bodies were nearly empty or the search stopped finding
  // references, the checks above would pass without testing much.
  expect(translationKeys.length).toBeGreaterThan(1000);
  expect(imagePaths.length).toBeGreaterThan(100);
});

test('all GraphQL queries of the app return data', async () => {
  const gia = await logIn('gia');
  const available = {questionStatuses: ['available']};
  // Shared by both leaderboard queries. The second one adds a score to select a single group.
  const standings = {contestId: 'final-whistle', groupId: 'g1', pass: 1, type: 'scoreGroups'};
  const queries = [
    [SquadContestGraphQLQuery, {id: 'trekline', ...available}],
    [MultiSportContestGraphQLQuery, {id: 'daily-quiz'}],
    [GameScoreContestGraphQLQuery, {id: 'final-whistle', groupId: 'g1'}],
    [LeaderboardGraphQLQuery, standings],
    [LeaderboardScoreGroupGraphQLQuery, {...standings, score: 0}],
    [LongRunningQuestions, {id: 'pick-em', questionStatuses: ['resolved']}],
    [LongRunningQuestions, {id: 'trekline', questionStatuses: ['resolved']}],
    [EvergreenContestV2, {id: 'old', ...available, overUnderSectionType: 'playerGrouping'}],
    [EvergreenAdminContest, {id: 'old', ...available}],
  ] as const;
  const results = [];
  for (const [{query, operationName}, variables] of queries) {
    const {headers, body} = await gia.post('/api/v1/graphql', {query, operationName, variables});
    expect(headers['is-graphql']).toBe('true');
    // A GraphQL response can carry errors in its body next to partial data, so the presence of
    // data proves little.
    expect(body.errors).toBeUndefined();
    results.push(body.data);
  }
  // Matches the order of `queries`, so a new query belongs at the end. The last two results have
  // no name here, but are still checked for errors and references.
  const [squad, quiz, scores, leaderboard, group, pickEm, squadQuestions] = results;
  expect(squad.squadContest.sections[0].statistics[0].questions.length).toBeGreaterThan(5);
  expect(quiz.pickEmContest.prize[0]).toMatchObject({type: 'jackpot', prize: 2_500_000});
  expect(scores.pickEmContest.questions[0].game.homeTeam.name).toBeTruthy();
  // The groups end with the lowest score, so asking for score 0 has to return the same users as
  // the last group.
  expect(group.leaderboardScoreGroup.users).toEqual(leaderboard.leaderboard.scoreGroups.at(-1).users);
  const kinds = [...pickEm.questions, ...squadQuestions.questions].map(({__typename}) => __typename);
  // Equal sets mean that each of these three types occurs at least once and that no other type
  // does.
  expect(new Set(kinds)).toEqual(new Set(['MatchupQuestionType', 'OverUnderQuestionType', 'SquadQuestion']));
  await expectReferencesToExist(results);
});

test('an invalid GraphQL query returns an error', async () => {
  const fetchErrors = async (query: string) =>
    (await call('POST', '/api/v1/graphql', {body: {query}})).body.errors;
  // The unclosed query fails while it is parsed. The next one is valid syntax but asks for an
  // unknown field, and its error must name that field.
  expect(await fetchErrors('query A {squadContest(')).toHaveLength(1);
  expect(await fetchErrors('query A {leaderboard(contestId: "c", pass: 1) {winner}}')).toEqual([
    expect.objectContaining({message: expect.stringContaining('winner')}),
  ]);
});

test('a response mock with `change` and `where` changes only responses to matching requests', async () => {
  const cleo = await logIn('cleo');
  const path = `/api/v1/entries/user/${cleo.userId}/history`;
  // The key `0` addresses the first element of the `entries` array. `null` is a value to set here,
  // not a request to leave the payout alone.
  const change = {entries: {0: {indicator: 'tied', header: {payout: null}}}};
  sandbox().control.mockNextResponse('GET', path, {where: {page: '2'}, change});
  const fetchEntries = async (page: number) => (await cleo.get(`${path}?page=${page}&count=5`)).body.entries;

  // Page 1 doesn't match `where`, so it gets the regular response and doesn't use up the mock.
  expect((await fetchEntries(1))[0].header.payout).toBeDefined();
  const changedEntries = await fetchEntries(2);
  // The title shows that the change was merged into the header instead of replacing it.
  expect(changedEntries[0]).toMatchObject({indicator: 'tied', header: {title: expect.anything()}});
  expect(changedEntries[0].header.payout).toBeNull();
  // Without `times`, a mock applies once. The previous request for page 2 used it up, so this one
  // gets the regular payout again.
  expect((await fetchEntries(2))[0].header.payout).toBeDefined();
});

test("operators can suspend, lock, reopen, and delete questions, but players can't", async () => {
  const [gia, ann] = [await logIn('gia'), await logIn('ann')];
  const {world} = sandbox();
  const [first, second] = world.questions.findByContest('pick-em');
  // Reads the status as a player would see it. The result is undefined if the response contains no
  // question.
  const fetchQuestionStatus = async (id: string) =>
    (await ann.get(`/api/v2/contests/pick-em/questions?questionIds=${id}`)).body.questions[0]?.status;
  const path = `/api/v3/contests/pick-em/questions/${first!.id}`;

  // The player's attempt comes first, while the question isn't suspended yet, so the operator's
  // request after it is what changes the status.
  expect((await ann.patch(`${path}/status`, {newStatus: 'suspended'})).body.code).toBe('contest.28');
  expect((await gia.patch(`${path}/status`, {newStatus: 'suspended'})).status).toBe(200);
  expect(await fetchQuestionStatus(first!.id)).toBe('suspended');
  expect((await gia.patch(path, {productIds: ['global']})).status).toBe(200);

  // The bulk routes select questions by group instead of by id. Using the second question keeps
  // this part independent of the suspended first one.
  const group = `questionGroupIdentifier=${getGroupIds(second!)[0]}`;
  const bulk = '/api/v1/contests/pick-em/questions/bulk';
  // One hour ahead. The question must still be available right after the request, and locked once
  // the clock has advanced by 61 minutes.
  const lockTime = new Date(Date.now() + 3_600_000).toISOString();
  const lockBehavior = {type: 'changeAtFutureDate', details: {lockTime}};
  expect((await gia.patch(`${bulk}-patch?${group}`, {lockBehavior})).status).toBe(200);
  expect(await fetchQuestionStatus(second!.id)).toBe('available');
  sandbox().control.advanceClock({minutes: 61});
  expect(await fetchQuestionStatus(second!.id)).toBe('locked');
  expect((await gia.patch(`${bulk}-status-change?${group}`, {newStatus: 'available'})).status).toBe(200);
  expect(await fetchQuestionStatus(second!.id)).toBe('available');

  const remove = (id: string) => gia.delete(`/api/v2/contests/trekline/questions/${id}`);
  const [[unpublishedQuestion], [availableQuestion]] = [
    world.questions.findByContest('trekline', ['created']),
    world.questions.findByContest('trekline'),
  ];
  expect((await remove(unpublishedQuestion!.id)).status).toBe(200);
  expect(await fetchQuestionStatus(unpublishedQuestion!.id)).toBeUndefined();
  // Only the unpublished question can be deleted; the available one is refused.
  expect((await remove(availableQuestion!.id)).status).toBe(400);
  expect((await gia.post('/api/v1/sportdata/refresh/data?league=nba')).status).toBe(200);
});

test('a question is available only in its own editions and in the global edition', async () => {
  const gia = await logIn('gia');
  const {world} = sandbox();
  const {id} = world.questions.findByContest('pick-em')[0]!;
  await gia.patch(`/api/v3/contests/pick-em/questions/${id}`, {productIds: ['sports_tessel']});
  const isAvailableIn = async (edition: string) => {
    const headers = {'x-product-id': edition};
    return (await call('GET', `/api/v1/contests/multiLine/pick-em/${id}`, {headers})).status === 200;
  };
  // `Promise.all` keeps the order of the editions, so the results line up with them. `global` is
  // true although the question lists only `sports_tessel`.
  expect(await Promise.all(['sports_tessel', 'global', 'zarn_dfs', 'pennet'].map(isAvailableIn))).toEqual([
    true,
    true,
    false,
    false,
  ]);
});

test('canceling a question after its entries were paid corrects their payouts', async () => {
  const gia = await logIn('gia');
  const {world, control} = sandbox();
  // The entry must be unsettled, because the test settles it itself and needs a payout that it can
  // then reduce.
  const entry = world.entries.all.find(
    ({contest, settledAt, prizeType}) => contest.id === 'pick-em' && !settledAt && prizeType === 'default',
  )!;
  control.settle({entryId: entry.id, outcome: 'win'});
  // Has to be stored as a number now, since canceling the question updates the payout of this same
  // entry object.
  const originalPayout = entry.payout;
  const previousBalance = world.money.getBalance(entry.player.id);

  const path = `/api/v3/contests/pick-em/questions/${entry.picks[0]!.question.id}/status`;
  // A question that has been settled can't become available again.
  expect((await gia.patch(path, {newStatus: 'available'})).status).toBe(400);
  await gia.patch(path, {newTrackingStatus: 'readyToCancel'});
  control.advanceClock({minutes: 1});
  expect(entry.payout).toBeLessThan(originalPayout);
  // The balance already included the original payout, so only the difference is taken back. If the
  // payout falls from 60 to 20, the balance falls by 40.
  expect(world.money.getBalance(entry.player.id)).toBe(previousBalance - originalPayout + entry.payout);
  expect(world.findWrongBalances()).toEqual([]);
});

test("players can set a limit immediately, but can't remove it right away", async () => {
  const ann = await logIn('ann');
  // Each row holds a path, a valid limit, the error code for a value that isn't a limit, and the
  // code for loosening a limit too early.
  const limits = [
    [`/api/v1/contests/users/${ann.userId}/global-weekly-entry-limit`, 5, 'contest.108', 'contest.111'],
    [`/api/v1/contests/users/${ann.userId}/global-entry-fee-limit`, 2000, 'contest.108', 'contest.111'],
    [`/api/v1/restrictions/users/${ann.userId}/monthly-deposit-limit`, 50000, 'core.6', 'payments.29'],
  ] as const;
  for (const [path, limit, notALimit, lessStrict] of limits) {
    // Covers zero, negative numbers, and fractions. They are tried before a limit exists, so the
    // refusal can't be due to loosening one.
    for (const invalidLimit of [0, -5, 2.5]) {
      expect((await ann.post(path, {limit: invalidLimit})).body.code).toBe(notALimit);
    }
    expect((await ann.post(path, {limit})).status).toBe(200);
    // `null` removes the limit, which counts as less strict than any number.
    expect((await ann.post(path, {limit: null})).body.code).toBe(lessStrict);
  }
  // The refused requests must not have left a trace: each limit still has the one accepted value.
  expect((await ann.get(`/api/v1/user/${ann.userId}/restrictions`)).body).toEqual({
    userDepositRestrictions: {limit: 50000},
    userContestRestrictions: {entryFeeLimit: 2000, weeklyEntriesLimit: 5},
  });
});

test('players can increase or remove a limit 90 days after its last change', () => {
  // Uses its own clock and players, so advancing by months doesn't affect the sandbox.
  const clock = new Clock();
  const player = new Players(clock).signUp({username: 'Newcomer'});
  const limitTo = (fee: number | null) =>
    setLimit(player, 'entryFee', fee, clock, {notALimit: 'contest.108', lessStrict: 'contest.111'});
  limitTo(2000);
  clock.advance(60 * day);
  // A stricter limit is accepted after only 60 days, and it restarts the waiting period.
  limitTo(1000);
  clock.advance(89 * day);
  // 149 days have passed since the first limit but only 89 since the last change, so the increase
  // is refused. One more day makes exactly 90, which is enough.
  expect(() => limitTo(2000)).toThrow('Less strict');
  clock.advance(day);
  limitTo(null);
  expect(player.limits.entryFee).toBeNull();
});

test('all pages and images in the remote configuration exist', async () => {
  const {body} = await call('GET', '/api/v3/configuration/zarn-dfs/zarn_dfs');
  const links = Object.values({...body.defaults.urls, ...body.defaults.responsibleGaming}).map(String);
  const pages = links.filter(link => /\/(pages|providers)\//.test(link));
  // Makes sure that the filter still finds links; with an empty list, the loop below would check
  // nothing.
  expect(pages.length).toBeGreaterThan(10);
  for (const link of pages) {
    // The links are absolute URLs, while `call` expects a path.
    const {pathname} = new URL(link);
    // Including the path in the comparison makes a failure name the missing page.
    expect({pathname, status: (await call('GET', pathname)).status}).toEqual({pathname, status: 200});
  }
  const {callsToAction, depositPromo, extraDepositPromo} = body.defaults;
  // These paths start with a slash and are relative to `/media`.
  for (const path of [...Object.values(callsToAction), depositPromo, extraDepositPromo]) {
    expect((await call('GET', `/media${path}`)).status).toBe(200);
  }
});
