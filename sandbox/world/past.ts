import type {PickEmPrizeTypes, RewardTypes} from '@/constants/schema';

import {contestSeeds, type ContestSeed} from '../data/contests';
import {usernames} from '../data/names';
import type {World} from '.';
import {hour, minute} from './clock';
import {prizeGroupId} from './entries';
import type {Player} from './players';
import type {Question} from './questions';
import {Random} from './random';
import {gameTimeStep} from './sports';
import {isBigWin, wheels} from './wheel';

/** How much history the sandbox generates at startup. */
export const pastDuration = 62 * hour;

type EntryPlan = {
  contest: ContestSeed;
  legs: number;
  fee: number;
  prizeType?: PickEmPrizeTypes;
  reward?: RewardTypes;
  /** Number of incorrect picks. If undefined, the picks are random. */
  misses?: number;
  /** All picks tie. */
  isTied?: boolean;
  /** An operator cancels one of the questions before its game starts. */
  isCanceled?: boolean;
  /** Earliest and latest start of the games, in hours after the entry is submitted. */
  startsIn?: [number, number];
};

const {pickEm, wheels: whirlo, squad, duels} = contestSeeds;

/** Entries with outcomes that random picks rarely produce. */
const rareOutcomePlans = (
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
  ] satisfies EntryPlan[]
).map((plan): EntryPlan => ({...plan, startsIn: [0, 24]}));

/** Entries whose games haven't started yet when the sandbox is ready. */
const upcomingEntryPlans: EntryPlan[] = [
  {contest: squad, legs: 3, fee: 10_00, startsIn: [4, 24]},
  {contest: whirlo, legs: 2, fee: 5_00, startsIn: [4, 24]},
  {contest: pickEm, legs: 3, fee: 20_00, startsIn: [4, 24]},
];

/** Bots spin only these numbers so that the community tab has big wins to show. */
const bigWinNumbers = wheels.standard.filter(isBigWin).map(({start}) => start);

/** Returns random questions about athletes from different teams, or an empty list if there aren't enough. */
function chooseQuestions({questions, clock}: World, plan: EntryPlan, random: Random): Question[] {
  const {contest, legs, isTied, startsIn: [minHours, maxHours] = [0, 8]} = plan;
  const candidates = questions
    .findByContest(contest.id)
    .filter(({lockTime, promotion, lines, primaryLineIndex}) => {
      if (promotion) return false;
      const hoursToLock = (lockTime - clock.now) / hour;
      if (hoursToLock < minHours || hoursToLock >= maxHours) return false;
      // Picks can only tie on integer lines.
      return !isTied || Number.isInteger(lines[primaryLineIndex]!.value);
    });
  if (!candidates.length) return [];

  const maxAttempts = 20;
  const maxDraws = 40;
  for (let attempt = 0; attempt < maxAttempts; attempt += 1) {
    const first = random.pick(candidates);
    const chosen = [first];
    for (let draw = 0; draw < maxDraws && chosen.length < legs; draw += 1) {
      const next = random.pick(candidates);
      const {athlete, statistic} = next.performance;
      const isNewTeam = chosen.every(({performance}) => performance.athlete.team !== athlete.team);
      // All picks in a squad must be about the same statistic.
      const isAllowed = contest.type !== 'squad' || statistic.id === first.performance.statistic.id;
      if (isNewTeam && isAllowed) chosen.push(next);
    }
    if (chosen.length === legs) return chosen;
  }
  return [];
}

function submitPlannedEntry(world: World, player: Player, plan: EntryPlan, random: Random) {
  const {entries, questions, rewards, behavior} = world;
  const {contest, fee, prizeType = 'default', reward, misses, isCanceled, isTied} = plan;
  const chosenQuestions = chooseQuestions(world, plan, random);
  if (!chosenQuestions.length) return;

  const pickChoice = (question: Question, index: number) => {
    const {choices} = question.lines[question.primaryLineIndex]!;
    const findChoice = (outcome: 'correct' | 'incorrect') =>
      choices.find(({id}) => questions.predictOutcome(question, id) === outcome);
    if (misses !== undefined) {
      return findChoice(index < misses ? 'incorrect' : 'correct') ?? random.pick(choices);
    }
    // Bots pick correctly most of the time so that the community tab has winning entries to show.
    const isLuckyBot = player.isBot && random.next() < 0.85;
    return (isLuckyBot && findChoice('correct')) || random.pick(choices);
  };
  const selections = Object.fromEntries(
    chosenQuestions.map((question, i) => [question.id, {choiceId: pickChoice(question, i).id}]),
  );
  if (isTied) {
    for (const question of chosenQuestions) {
      questions.forceOutcome(question, selections[question.id]!.choiceId, 'tied');
    }
  }

  if (reward) rewards.give(player, [reward]);
  const rewardId = reward && rewards.getAvailableRewards(player).find(({type}) => type === reward)!.id;
  const prizes =
    contest.type === 'squad'
      ? {thresholdsPerGroup: {[prizeGroupId]: entries.thresholds(contest, selections)}}
      : {prizesPerGroup: entries.calculatePrizes(contest, selections, {player, rewardId}).prizesPerGroup};
  if (player.isBot) behavior.wheelNumber = random.pick(bigWinNumbers);
  entries.submit(
    contest,
    player,
    {
      groupIds: [prizeGroupId],
      selections,
      entryFee: String(fee),
      prizeType,
      ...prizes,
      ...(rewardId && {walletDetails: {rewardIds: [rewardId]}}),
    },
    'NJ',
  );
  behavior.wheelNumber = undefined;
  if (isCanceled) {
    world.clock.scheduleIn(minute, () => questions.change(chosenQuestions[0]!, {status: 'canceled'}));
  }
}

function createRandomPlan(random: Random): EntryPlan {
  const contest = random.pick([pickEm, pickEm, whirlo, squad]);
  const fee = random.pick([5_00, 10_00, 20_00]);
  if (contest === squad) return {contest, fee, legs: 3};
  if (contest === whirlo) return {contest, fee, legs: 2};
  const legs = random.integer(2, 4);
  return {contest, fee, legs, prizeType: legs > 2 && random.next() < 0.3 ? 'flex' : 'default'};
}

/** Generates the sandbox's initial data by simulating a few days of games and entries. */
export function simulatePast(world: World) {
  const {clock, accounts, payments, sports, freeContests} = world;
  // Games start at multiples of `gameTimeStep`. Round the start of the simulation too so that it always generates the
  // same data.
  const start = Math.floor(clock.now / gameTimeStep) * gameTimeStep;
  sports.scheduleSeason(start + pastDuration);
  accounts.createSeededPlayers((player, amount, bonus) => payments.addOpeningDeposit(player, amount, bonus));
  const bots = usernames.map((username, i) => {
    const bot = accounts.signUp({
      username,
      isBot: true,
      identity: {isVerified: true, hasAttempted: true},
      image: {path: `avatars/${username}.png`, ...(i === 3 && {status: 'hidden'})},
    });
    payments.addOpeningDeposit(bot, 500_00, 0);
    return bot;
  });

  const scheduleEntry = (time: number, player: Player, entryNumber: number, plan?: EntryPlan) => {
    const random = new Random(`${player.id} ${entryNumber}`);
    clock.scheduleAt(time, () => submitPlannedEntry(world, player, plan ?? createRandomPlan(random), random));
  };
  bots.forEach((bot, i) => {
    for (const entryNumber of [1, 2, 3, 4]) {
      scheduleEntry(start + (entryNumber * 14 + i / 4) * hour, bot, entryNumber);
    }
  });

  // Cleo, a seeded player, submits an entry every hour. The entries with rare outcomes are four hours apart.
  const cleo = accounts.findByUsername('Cleo')!;
  clock.scheduleAt(start + hour, () => payments.chargeSavedCard(cleo, 40_00, 'card-cleo-1'));
  for (let hours = 1; hours < 59; hours += 1) {
    const plan = hours % 4 === 2 ? rareOutcomePlans[(hours - 2) / 4] : undefined;
    scheduleEntry(start + hours * hour, cleo, hours, plan);
  }
  upcomingEntryPlans.forEach((plan, i) => scheduleEntry(start + 59 * hour + i * minute, cleo, 59 + i, plan));

  const pastRounds = [
    {kind: 'gameScore', idSuffix: '-earlier', opensAt: start + 8 * hour},
    {kind: 'multiSport', idSuffix: '-earlier', opensAt: start + 8 * hour},
    // This round is still live when the sandbox is ready.
    {kind: 'multiSport', idSuffix: '-today', opensAt: start + pastDuration - 6 * hour},
  ] as const;
  for (const {kind, idSuffix, opensAt} of pastRounds) {
    clock.scheduleAt(opensAt, () =>
      freeContests.submitRandomEntry(freeContests.scheduleRound(kind, idSuffix), cleo),
    );
  }

  clock.advance(pastDuration);
  freeContests.startRounds('gameScore');
  freeContests.submitRandomEntry(freeContests.startRounds('multiSport'), cleo);
}
