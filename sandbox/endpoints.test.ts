import {EvergreenAdminContest, EvergreenContestV2} from '@/services/graphQL/evergreenContests';
import {GameScoreContestGraphQLQuery, MultiSportContestGraphQLQuery} from '@/services/graphQL/freeContests';
import {LeaderboardGraphQLQuery, LeaderboardScoreGroupGraphQLQuery} from '@/services/graphQL/leaderboards';
import {LongRunningQuestions} from '@/services/graphQL/longRunningQuestions';
import {SquadContestGraphQLQuery} from '@/services/graphQL/squadContest';

import table from '../src/i18n/locales/en-US.json';
import {listValues, prepareSandbox} from './testing';
import {Clock, day} from './world/clock';
import {setLimit} from './world/limits';
import {Players} from './world/players';
import {getGroupIds} from './world/questions';

const {call, logIn, sandbox} = prepareSandbox();

type Found = {keys: string[][]; pictures: string[]};

/** Every text and picture that a reply names, wherever they stand in it. */
function search(value: unknown, found: Found = {keys: [], pictures: []}): Found {
  if (typeof value !== 'object' || value === null) return found;
  const {i18nKey, k, path, source} = value as Record<string, string>;
  if (i18nKey ?? k) found.keys.push([i18nKey ?? k!].flat());
  if (path && source) found.pictures.push(`${source === 'media' ? '/media' : '/user-content/'}${path}`);
  for (const [name, member] of Object.entries(value)) {
    // Texts within texts travel as plain keys.
    if (/^(statText|periodText|binaryType|matchupPrefix)$/.test(name) && typeof member === 'string')
      found.keys.push([member]);
    search(member, found);
  }
  return found;
}

const textOf = (key: string) =>
  key
    .split('.')
    .reduce<unknown>((part, name) => (part as Record<string, unknown> | undefined)?.[name], table);

async function expectAllToExist(replies: unknown) {
  const {keys, pictures} = search(replies);
  expect(keys.filter(list => !list.some(key => typeof textOf(key) === 'string'))).toEqual([]);
  const missing = [];
  for (const path of new Set(pictures)) {
    const {status, headers} = await call('GET', path);
    if (status !== 200 || !headers['content-type']?.startsWith('image/')) missing.push(path);
  }
  expect(missing).toEqual([]);
  return {keys, pictures};
}

test('every read that the client makes answers, changes nothing, and names only texts and pictures that exist', async () => {
  const [cleo, gia] = [await logIn('cleo'), await logIn('gia')];
  const {world} = sandbox();
  const me = cleo.userId;
  const [question] = world.questions.findByContest('pick-em');
  const [entry] = world.entries.findByPlayer(world.accounts.find(me)!);
  const deposit = world.payments.deposits.find(({playerId}) => playerId === me);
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
  const forOperators = `
    /api/v1/admin/contests/pick-em/verification
    /api/v1/sportsbook/refresh/tasks
    /api/v1/sportsbook/market-refresh-overrides?type=suppress
    /api/v2/users?username=Cleo`;

  jest.spyOn(Date, 'now').mockReturnValue(Date.now());
  const before = listValues(world);
  const replies: Record<string, unknown> = {};
  const failures = [];
  for (const [list, {get}] of [
    [paths, cleo],
    [forOperators, gia],
  ] as const) {
    for (const path of list.trim().split(/\s+/)) {
      const {status, body} = await get(path);
      if (status !== 200) failures.push({path, status, body});
      if (!path.startsWith('/texts')) replies[path] = body;
    }
  }
  expect(failures).toEqual([]);
  expect(listValues(world).filter((line, i) => line !== before[i])).toEqual([]);
  jest.restoreAllMocks();
  const {keys, pictures} = await expectAllToExist(replies);
  expect(keys.length).toBeGreaterThan(1000);
  expect(pictures.length).toBeGreaterThan(100);
});

test("every query of the client's is understood and answered", async () => {
  const gia = await logIn('gia');
  const available = {questionStatuses: ['available']};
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
  const answers = [];
  for (const [{query, operationName}, variables] of queries) {
    const {headers, body} = await gia.post('/api/v1/graphql', {query, operationName, variables});
    expect(headers['is-graphql']).toBe('true');
    expect(body.errors).toBeUndefined();
    answers.push(body.data);
  }
  const [squad, quiz, scores, leaderboard, group, pickEm, drafted] = answers;
  expect(squad.squadContest.sections[0].statistics[0].questions.length).toBeGreaterThan(5);
  expect(quiz.pickEmContest.prize[0]).toMatchObject({type: 'jackpot', prize: 2_500_000});
  expect(scores.pickEmContest.questions[0].game.homeTeam.name).toBeTruthy();
  expect(group.leaderboardScoreGroup.users).toEqual(leaderboard.leaderboard.scoreGroups.at(-1).users);
  const kinds = [...pickEm.questions, ...drafted.questions].map(({__typename}) => __typename);
  expect(new Set(kinds)).toEqual(new Set(['MatchupQuestionType', 'OverUnderQuestionType', 'SquadQuestion']));
  await expectAllToExist(answers);
});

test('a broken query is refused', async () => {
  const ask = async (query: string) => (await call('POST', '/api/v1/graphql', {body: {query}})).body.errors;
  expect(await ask('query A {squadContest(')).toHaveLength(1);
  expect(await ask('query A {leaderboard(contestId: "c", pass: 1) {winner}}')).toEqual([
    expect.objectContaining({message: expect.stringContaining('winner')}),
  ]);
});

test('an answer can be altered, for the requests that say what it is for', async () => {
  const cleo = await logIn('cleo');
  const path = `/api/v1/entries/user/${cleo.userId}/history`;
  const change = {entries: {0: {indicator: 'tied', header: {payout: null}}}};
  sandbox().control.mockNextResponse('GET', path, {where: {page: '2'}, change});
  const read = async (page: number) => (await cleo.get(`${path}?page=${page}&count=5`)).body.entries;

  expect((await read(1))[0].header.payout).toBeDefined();
  const altered = await read(2);
  expect(altered[0]).toMatchObject({indicator: 'tied', header: {title: expect.anything()}});
  expect(altered[0].header.payout).toBeNull();
  expect((await read(2))[0].header.payout).toBeDefined();
});

test('operators change what can be picked, and players see it', async () => {
  const [gia, ann] = [await logIn('gia'), await logIn('ann')];
  const {world} = sandbox();
  const [first, second] = world.questions.findByContest('pick-em');
  const statusOf = async (id: string) =>
    (await ann.get(`/api/v2/contests/pick-em/questions?questionIds=${id}`)).body.questions[0]?.status;
  const path = `/api/v3/contests/pick-em/questions/${first!.id}`;

  expect((await ann.patch(`${path}/status`, {newStatus: 'suspended'})).body.code).toBe('contest.28');
  expect((await gia.patch(`${path}/status`, {newStatus: 'suspended'})).status).toBe(200);
  expect(await statusOf(first!.id)).toBe('suspended');
  expect((await gia.patch(path, {productIds: ['global']})).status).toBe(200);

  const group = `questionGroupIdentifier=${getGroupIds(second!)[0]}`;
  const bulk = '/api/v1/contests/pick-em/questions/bulk';
  const lockTime = new Date(Date.now() + 3_600_000).toISOString();
  const lockBehavior = {type: 'changeAtFutureDate', details: {lockTime}};
  expect((await gia.patch(`${bulk}-patch?${group}`, {lockBehavior})).status).toBe(200);
  expect(await statusOf(second!.id)).toBe('available');
  sandbox().control.advanceClock({minutes: 61});
  expect(await statusOf(second!.id)).toBe('locked');
  expect((await gia.patch(`${bulk}-status-change?${group}`, {newStatus: 'available'})).status).toBe(200);
  expect(await statusOf(second!.id)).toBe('available');

  const remove = (id: string) => gia.delete(`/api/v2/contests/trekline/questions/${id}`);
  const [[unseen], [offered]] = [
    world.questions.findByContest('trekline', ['created']),
    world.questions.findByContest('trekline'),
  ];
  expect((await remove(unseen!.id)).status).toBe(200);
  expect(await statusOf(unseen!.id)).toBeUndefined();
  expect((await remove(offered!.id)).status).toBe(400);
  expect((await gia.post('/api/v1/sportdata/refresh/data?league=nba')).status).toBe(200);
});

test('a question is offered in its editions, and to operators', async () => {
  const gia = await logIn('gia');
  const {world} = sandbox();
  const {id} = world.questions.findByContest('pick-em')[0]!;
  await gia.patch(`/api/v3/contests/pick-em/questions/${id}`, {productIds: ['sports_tessel']});
  const reaches = async (edition: string) => {
    const headers = {'x-product-id': edition};
    return (await call('GET', `/api/v1/contests/multiLine/pick-em/${id}`, {headers})).status === 200;
  };
  expect(await Promise.all(['sports_tessel', 'global', 'zarn_dfs', 'pennet'].map(reaches))).toEqual([
    true,
    true,
    false,
    false,
  ]);
});

test('a question called off after the payout settles its entries again', async () => {
  const gia = await logIn('gia');
  const {world, control} = sandbox();
  const entry = world.entries.all.find(
    ({contest, settled, prizeType}) => contest.id === 'pick-em' && !settled && prizeType === 'default',
  )!;
  control.settle({entryId: entry.id, outcome: 'win'});
  const won = entry.payout;
  const before = world.money.getBalance(entry.player.id);

  const path = `/api/v3/contests/pick-em/questions/${entry.picks[0]!.question.id}/status`;
  expect((await gia.patch(path, {newStatus: 'available'})).status).toBe(400);
  await gia.patch(path, {newTrackingStatus: 'readyToCancel'});
  control.advanceClock({minutes: 1});
  expect(entry.payout).toBeLessThan(won);
  expect(world.money.getBalance(entry.player.id)).toBe(before - won + entry.payout);
  expect(world.auditMoney()).toEqual([]);
});

test('players limit themselves at once, and loosen a limit only later', async () => {
  const ann = await logIn('ann');
  const limits = [
    [`/api/v1/contests/users/${ann.userId}/global-weekly-entry-limit`, 5, 'contest.108', 'contest.111'],
    [`/api/v1/contests/users/${ann.userId}/global-entry-fee-limit`, 2000, 'contest.108', 'contest.111'],
    [`/api/v1/restrictions/users/${ann.userId}/monthly-deposit-limit`, 50000, 'core.6', 'payments.29'],
  ] as const;
  for (const [path, limit, notALimit, lessStrict] of limits) {
    for (const wrong of [0, -5, 2.5]) {
      expect((await ann.post(path, {limit: wrong})).body.code).toBe(notALimit);
    }
    expect((await ann.post(path, {limit})).status).toBe(200);
    expect((await ann.post(path, {limit: null})).body.code).toBe(lessStrict);
  }
  expect((await ann.get(`/api/v1/user/${ann.userId}/restrictions`)).body).toEqual({
    userDepositRestrictions: {limit: 50000},
    userContestRestrictions: {entryFeeLimit: 2000, weeklyEntriesLimit: 5},
  });
});

test('a limit can be loosened when it has held for 90 days', () => {
  const clock = new Clock();
  const player = new Players(clock).signUp({username: 'Newcomer'});
  const limitTo = (fee: number | null) =>
    setLimit(player, 'entryFee', fee, clock, {notALimit: 'contest.108', lessStrict: 'contest.111'});
  limitTo(2000);
  clock.advance(60 * day);
  limitTo(1000);
  clock.advance(89 * day);
  expect(() => limitTo(2000)).toThrow('Less strict');
  clock.advance(day);
  limitTo(null);
  expect(player.limits.entryFee).toBeNull();
});

test('the configuration leads only to pages that exist', async () => {
  const {body} = await call('GET', '/api/v3/configuration/zarn-dfs/zarn_dfs');
  const links = Object.values({...body.defaults.urls, ...body.defaults.responsibleGaming}).map(String);
  const pages = links.filter(link => /\/(pages|providers)\//.test(link));
  expect(pages.length).toBeGreaterThan(10);
  for (const link of pages) {
    const {pathname} = new URL(link);
    expect({pathname, status: (await call('GET', pathname)).status}).toEqual({pathname, status: 200});
  }
  const {callsToAction, depositPromo, extraDepositPromo} = body.defaults;
  for (const path of [...Object.values(callsToAction), depositPromo, extraDepositPromo]) {
    expect((await call('GET', `/media${path}`)).status).toBe(200);
  }
});
