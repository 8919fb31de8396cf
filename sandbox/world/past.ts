import type {PickEmPrizeTypes, RewardTypes} from '@/constants/schema';

import {contestSeeds, type ContestSeed} from '../data/contests';
import {usernames} from '../data/names';
import type {World} from '.';
import {hour} from './clock';
import {prizeGroup} from './entries';
import type {Player} from './players';
import type {Question} from './questions';
import {Random} from './random';
import {wheels} from './wheel';

/** How much has been lived through when a client first looks. */
export const pastLength = 62 * hour;

type Plan = {
  contest: ContestSeed;
  legs: number;
  fee: number;
  prizeType?: PickEmPrizeTypes;
  reward?: RewardTypes;
  /** How many picks are to miss; up to chance when it is left out. */
  misses?: number;
  /** How many hours ahead the games may lie. */
  patience?: number;
  /** An operator takes a pick out before the game. */
  isCanceled?: boolean;
};

const {pickEm, wheels: whirlo, squad} = contestSeeds;

/** Endings that chance alone would seldom show. */
const showpieces: Plan[] = [
  {contest: pickEm, legs: 3, fee: 20_00, patience: 24, misses: 1, prizeType: 'flex', reward: 'freeCoverage'},
  {contest: pickEm, legs: 4, fee: 20_00, patience: 24, misses: 1, reward: 'safetyNet'},
  {contest: pickEm, legs: 2, fee: 25_00, patience: 24, misses: 0, reward: 'payoutBoost'},
  {contest: pickEm, legs: 5, fee: 10_00, patience: 24, misses: 0},
  {contest: whirlo, legs: 2, fee: 10_00, patience: 24, misses: 0, reward: 'wheelModifier'},
  {contest: pickEm, legs: 2, fee: 5_00, patience: 24, isCanceled: true},
];

/** Where the wheel stops for those whose spins the community tab shows. */
const luckyNumbers = wheels.standard.filter(({boost}) => boost >= 3).map(({start}) => start);

/** Players on different teams; squads are drafted for one statistic. */
function choose({questions, clock}: World, {contest, legs, patience = 8}: Plan, random: Random): Question[] {
  const soon = questions
    .ofContest(contest.id)
    .filter(({lockTime, promotion}) => lockTime < clock.now + patience * hour && !promotion);
  const first = random.pick(soon);
  const chosen = first ? [first] : [];
  for (let tries = 0; first && tries < 80 && chosen.length < legs; tries += 1) {
    const next = random.pick(soon);
    const {athlete, statistic} = next.performance;
    const isNewTeam = chosen.every(({performance}) => performance.athlete.team !== athlete.team);
    const suitsSquad = contest.type !== 'squad' || statistic.id === first.performance.statistic.id;
    if (isNewTeam && suitsSquad) chosen.push(next);
  }
  return chosen.length === legs ? chosen : [];
}

/** Lets somebody play, as the client would: look at what can be picked, ask for the prizes, place the entry. */
function play(world: World, player: Player, plan: Plan, random: Random) {
  const {entries, questions, rewards, behaviour} = world;
  const {contest, fee, prizeType = 'default', reward, misses, isCanceled} = plan;
  const chosen = choose(world, plan, random);
  if (!chosen.length) return;
  const selections = Object.fromEntries(
    chosen.map((question, i) => {
      const {choices} = question.lines[question.primary]!;
      // Those who are here to be looked at have a good hand.
      const isRight = misses === undefined ? player.isExtra && random.next() < 0.85 : i >= misses;
      const wanted = isRight ? 'correct' : 'incorrect';
      const isPlanned = misses !== undefined || isRight;
      const fitting = choices.find(({id}) => questions.foresee(question, id) === wanted);
      return [question.id, {choiceId: ((isPlanned && fitting) || random.pick(choices)).id}];
    }),
  );
  if (reward) rewards.give(player, [reward]);
  const rewardId = reward && rewards.ofPlayer(player).find(({type}) => type === reward)!.id;
  if (player.isExtra) behaviour.wheelNumber = random.pick(luckyNumbers);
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
        : {prizesPerGroup: entries.price(contest, selections, {player, rewardId}).prizesPerGroup}),
      ...(rewardId && {walletDetails: {rewardIds: [rewardId]}}),
    },
    'NJ',
  );
  behaviour.wheelNumber = undefined;
  if (isCanceled) {
    world.clock.in(hour / 60, () => {
      questions.change(chosen[0]!, {status: 'canceled'});
      entries.followAll([chosen[0]!]);
    });
  }
}

/** What somebody feels like playing. */
function improvise(random: Random): Plan {
  const contest = random.pick([pickEm, pickEm, whirlo, squad]);
  const fee = random.pick([5_00, 10_00, 20_00]);
  if (contest !== pickEm) return {contest, fee, legs: contest === squad ? 3 : 2};
  const legs = random.whole(2, 4);
  return {contest, fee, legs, prizeType: legs > 2 && random.next() < 0.3 ? 'flex' : 'default'};
}

/**
 * Lives through the days before a client first looks. Whatever there is to see then has come about by the same rules
 * as all that follows.
 */
export function livePast(world: World) {
  const {clock, accounts, payments, sports} = world;
  const start = clock.now;
  sports.openSeason(start + pastLength);
  accounts.seeded((player, amount, bonus) => payments.opening(player, amount, bonus));
  const extras = usernames.map((username, i) => {
    const player = accounts.signUp({
      username,
      isExtra: true,
      identity: {isVerified: true, hasAttempted: true},
      image: {path: `avatars/${username}.png`, ...(i === 3 && {status: 'hidden'})},
    });
    payments.opening(player, 500_00, 0);
    return player;
  });

  const playAt = (time: number, player: Player, turn: number, plan?: Plan) => {
    const random = new Random(`${player.id} ${turn}`);
    clock.at(time, () => play(world, player, plan ?? improvise(random), random));
  };
  extras.forEach((player, i) => {
    for (const turn of [1, 2, 3, 4]) playAt(start + (turn * 14 + i / 4) * hour, player, turn);
  });
  const cleo = accounts.withUsername('Cleo')!;
  clock.at(start + hour, () => payments.chargeSavedCard(cleo, 40_00, 'card-cleo-1'));
  for (let turn = 1; turn < 60; turn += 1) {
    playAt(start + turn * hour, cleo, turn, turn % 4 === 2 ? showpieces[(turn - 2) / 4] : undefined);
  }

  clock.forward(pastLength);
}
