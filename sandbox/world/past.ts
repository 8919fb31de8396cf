import type {PickEmPrizeTypes, RewardTypes} from '@/constants/schema';

import {contestSeeds, type ContestSeed} from '../data/contests';
import {usernames} from '../data/names';
import type {World} from '.';
import {hour, minute} from './clock';
import {prizeGroup} from './entries';
import type {Player} from './players';
import type {Question} from './questions';
import {Random} from './random';
import {fullMinutes} from './sports';
import {isBigWin, wheels} from './wheel';

/** How much has been lived through when a client first looks. */
export const pastDuration = 62 * hour;

type Plan = {
  contest: ContestSeed;
  legs: number;
  fee: number;
  prizeType?: PickEmPrizeTypes;
  reward?: RewardTypes;
  /** How many picks are to miss; up to chance when it is left out. */
  misses?: number;
  /** All picks are to be hit exactly. */
  isTied?: boolean;
  /** An operator takes a pick out before the game. */
  isCanceled?: boolean;
  /** How many hours ahead the games may lie, from and to. */
  ahead?: [number, number];
};

const {pickEm, wheels: whirlo, squad, duels} = contestSeeds;

/** Endings that chance alone would seldom show. */
const showpieces = (
  [
    {contest: duels, legs: 3, fee: 10_00, misses: 0, isCanceled: true},
    {contest: duels, legs: 3, fee: 10_00, misses: 0},
    {contest: pickEm, legs: 3, fee: 20_00, misses: 1, prizeType: 'flex', reward: 'freeCoverage'},
    {contest: pickEm, legs: 4, fee: 20_00, misses: 1, reward: 'safetyNet'},
    {contest: pickEm, legs: 2, fee: 25_00, misses: 0, reward: 'payoutBoost'},
    {contest: pickEm, legs: 5, fee: 10_00, misses: 0},
    {contest: whirlo, legs: 2, fee: 10_00, misses: 0, reward: 'wheelModifier'},
    {contest: pickEm, legs: 2, fee: 5_00, isCanceled: true},
    {contest: pickEm, legs: 5, fee: 10_00, misses: 1, prizeType: 'flex'},
    {contest: pickEm, legs: 2, fee: 5_00, isTied: true},
  ] satisfies Plan[]
).map((plan): Plan => ({...plan, ahead: [0, 24]}));

/** Played last, for games that are still to come. */
const waiting: Plan[] = [
  {contest: squad, legs: 3, fee: 10_00, ahead: [4, 24]},
  {contest: whirlo, legs: 2, fee: 5_00, ahead: [4, 24]},
  {contest: pickEm, legs: 3, fee: 20_00, ahead: [4, 24]},
];

/** Where the wheel stops for those whose spins the community tab shows. */
const luckyNumbers = wheels.standard.filter(isBigWin).map(({start}) => start);

/** Players on different teams; squads are drafted for one statistic. */
function choose({questions, clock}: World, plan: Plan, random: Random): Question[] {
  const {contest, legs, isTied, ahead: [from, to] = [0, 8]} = plan;
  const soon = questions
    .findByContest(contest.id)
    .filter(({lockTime, promotion, lines, primaryLineIndex}) => {
      const hours = (lockTime - clock.now) / hour;
      // Only whole numbers can be hit exactly.
      return (
        hours >= from &&
        hours < to &&
        !promotion &&
        (!isTied || Number.isInteger(lines[primaryLineIndex]!.value))
      );
    });
  for (let tries = 0; soon.length && tries < 20; tries += 1) {
    const first = random.pick(soon);
    const chosen = [first];
    for (let draws = 0; draws < 40 && chosen.length < legs; draws += 1) {
      const next = random.pick(soon);
      const {athlete, statistic} = next.performance;
      const isNewTeam = chosen.every(({performance}) => performance.athlete.team !== athlete.team);
      const suitsSquad = contest.type !== 'squad' || statistic.id === first.performance.statistic.id;
      if (isNewTeam && suitsSquad) chosen.push(next);
    }
    if (chosen.length === legs) return chosen;
  }
  return [];
}

/** Lets somebody play, as the client would: look at what can be picked, ask for the prizes, place the entry. */
function play(world: World, player: Player, plan: Plan, random: Random) {
  const {entries, questions, rewards, behavior} = world;
  const {contest, fee, prizeType = 'default', reward, misses, isCanceled, isTied} = plan;
  const chosen = choose(world, plan, random);
  if (!chosen.length) return;
  const selections = Object.fromEntries(
    chosen.map((question, i) => {
      const {choices} = question.lines[question.primaryLineIndex]!;
      // Those who are here to be looked at have a good hand.
      const isRight = misses === undefined ? player.isBot && random.next() < 0.85 : i >= misses;
      const wanted = isRight ? 'correct' : 'incorrect';
      const isPlanned = misses !== undefined || isRight;
      const fitting = choices.find(({id}) => questions.predictOutcome(question, id) === wanted);
      return [question.id, {choiceId: ((isPlanned && fitting) || random.pick(choices)).id}];
    }),
  );
  for (const question of isTied ? chosen : []) {
    questions.forceOutcome(question, selections[question.id]!.choiceId, 'tied');
  }
  if (reward) rewards.give(player, [reward]);
  const rewardId = reward && rewards.getAvailableRewards(player).find(({type}) => type === reward)!.id;
  if (player.isBot) behavior.wheelNumber = random.pick(luckyNumbers);
  entries.submit(
    contest,
    player,
    {
      groupIds: [prizeGroup],
      selections,
      entryFee: String(fee),
      prizeType,
      ...(contest.type === 'squad'
        ? {thresholdsPerGroup: {[prizeGroup]: entries.thresholds(contest, selections)}}
        : {prizesPerGroup: entries.calculatePrizes(contest, selections, {player, rewardId}).prizesPerGroup}),
      ...(rewardId && {walletDetails: {rewardIds: [rewardId]}}),
    },
    'NJ',
  );
  behavior.wheelNumber = undefined;
  if (isCanceled) {
    world.clock.in(minute, () => questions.change(chosen[0]!, {status: 'canceled'}));
  }
}

/** What somebody feels like playing. */
function improvise(random: Random): Plan {
  const contest = random.pick([pickEm, pickEm, whirlo, squad]);
  const fee = random.pick([5_00, 10_00, 20_00]);
  if (contest !== pickEm) return {contest, fee, legs: contest === squad ? 3 : 2};
  const legs = random.integer(2, 4);
  return {contest, fee, legs, prizeType: legs > 2 && random.next() < 0.3 ? 'flex' : 'default'};
}

/**
 * Lives through the days before a client first looks. Whatever there is to see then has come about by the same rules
 * as all that follows.
 */
export function simulatePast(world: World) {
  const {clock, accounts, payments, sports, freeContests} = world;
  // Games begin and end on the same marks: between two of them every start of the sandbox finds the same.
  const start = Math.floor(clock.now / fullMinutes) * fullMinutes;
  sports.scheduleSeason(start + pastDuration);
  accounts.createSeededPlayers((player, amount, bonus) => payments.addOpeningDeposit(player, amount, bonus));
  const extras = usernames.map((username, i) => {
    const player = accounts.signUp({
      username,
      isBot: true,
      identity: {isVerified: true, hasAttempted: true},
      image: {path: `avatars/${username}.png`, ...(i === 3 && {status: 'hidden'})},
    });
    payments.addOpeningDeposit(player, 500_00, 0);
    return player;
  });

  const playAt = (time: number, player: Player, turn: number, plan?: Plan) => {
    const random = new Random(`${player.id} ${turn}`);
    clock.at(time, () => play(world, player, plan ?? improvise(random), random));
  };
  extras.forEach((player, i) => {
    for (const turn of [1, 2, 3, 4]) playAt(start + (turn * 14 + i / 4) * hour, player, turn);
  });
  const cleo = accounts.findByUsername('Cleo')!;
  clock.at(start + hour, () => payments.chargeSavedCard(cleo, 40_00, 'card-cleo-1'));
  for (let turn = 1; turn < 59; turn += 1) {
    playAt(start + turn * hour, cleo, turn, turn % 4 === 2 ? showpieces[(turn - 2) / 4] : undefined);
  }
  waiting.forEach((plan, i) => playAt(start + 59 * hour + i * minute, cleo, 59 + i, plan));

  // One quiz is over, another under way.
  for (const [kind, suffix, opening] of [
    ['gameScore', '-earlier', start + 8 * hour],
    ['multiSport', '-earlier', start + 8 * hour],
    ['multiSport', '-today', start + pastDuration - 6 * hour],
  ] as const) {
    clock.at(opening, () => freeContests.submitRandomEntry(freeContests.scheduleRound(kind, suffix), cleo));
  }

  clock.advance(pastDuration);
  freeContests.startRounds('gameScore');
  freeContests.submitRandomEntry(freeContests.startRounds('multiSport'), cleo);
}
