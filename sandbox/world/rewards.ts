import type {PickEmPrizeTypes} from '@/constants/schema';

import {rewardSeeds, type RewardSeed} from '../data/rewards';
import {ApiError} from '../apiError';
import {hour, type Clock} from './clock';
import type {Player} from './players';

export type Reward = RewardSeed & {id: string; playerId: string; expires?: number; isUsed: boolean};

export type RewardedPicks = {prizeType: PickEmPrizeTypes; legs: number; hasPromotion: boolean};

export class Rewards {
  readonly all: Reward[] = [];

  constructor(private clock: Clock) {}

  give(player: Player, types = rewardSeeds.map(({type}) => type)) {
    for (const seed of rewardSeeds.filter(({type}) => types.includes(type))) {
      this.all.push({
        ...seed,
        id: `r${this.all.length + 1}`,
        playerId: player.id,
        expires: seed.hoursLeft && this.clock.now + seed.hoursLeft * hour,
        isUsed: false,
      });
    }
  }

  getAvailableRewards(player: Player) {
    return this.all.filter(({playerId, isUsed, expires = Infinity}) => {
      return playerId === player.id && !isUsed && expires > this.clock.now;
    });
  }

  getApplicableRewards(player: Player, picks: RewardedPicks) {
    return this.getAvailableRewards(player).filter(reward => !this.objection(reward, picks));
  }

  private objection(reward: Reward, {prizeType, legs, hasPromotion}: RewardedPicks) {
    if (!reward.prizeTypes.length) return 'contest.210';
    if (!reward.prizeTypes.includes(prizeType)) return 'contest.212';
    if (legs < reward.minimumLegs) return 'contest.215';
    return hasPromotion ? 'contest.229' : undefined;
  }

  /** The player's reward for these picks, which may count as several prize types; refused when it goes with none. */
  claim(player: Player, id: string, ...picks: RewardedPicks[]) {
    const reward = this.all.find(candidate => candidate.id === id && candidate.playerId === player.id);
    if (!reward) throw new ApiError(400, 'contest.208', 'No such reward');
    if (reward.isUsed) throw new ApiError(400, 'contest.209', 'Used already');
    if (reward.expires && reward.expires <= this.clock.now) throw new ApiError(400, 'contest.208', 'Expired');
    const objections = picks.map(each => this.objection(reward, each));
    if (objections.includes(undefined)) return reward;
    // What is wrong with the picks says more than that another prize type is meant.
    const objection = objections.find(code => code !== 'contest.212') ?? 'contest.212';
    throw new ApiError(400, objection, 'Not for these picks');
  }
}
