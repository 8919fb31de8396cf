import type {PickEmPrizeTypes} from '@/constants/schema';

import {rewardSeeds, type RewardSeed} from '../data/rewards';
import {ApiError} from '../apiError';
import {hour, type Clock} from './clock';
import type {Player} from './players';

export type Reward = RewardSeed & {id: string; playerId: string; expires?: number; isUsed: boolean};

/** Properties of an entry that determine which rewards can be applied to it. */
export type RewardCriteria = {prizeType: PickEmPrizeTypes; legs: number; hasPromotion: boolean};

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

  getApplicableRewards(player: Player, criteria: RewardCriteria) {
    return this.getAvailableRewards(player).filter(reward => !this.getErrorCode(reward, criteria));
  }

  /** Returns an error code if the reward can't be applied. */
  private getErrorCode(reward: Reward, {prizeType, legs, hasPromotion}: RewardCriteria) {
    if (!reward.prizeTypes.length) return 'contest.210';
    if (!reward.prizeTypes.includes(prizeType)) return 'contest.212';
    if (legs < reward.minimumLegs) return 'contest.215';
    if (hasPromotion) return 'contest.229';
    return undefined;
  }

  /** Throws an error if the reward can't be applied with any of the prize types. */
  getValidReward(player: Player, id: string, criteriaByPrizeType: RewardCriteria[]) {
    const reward = this.all.find(candidate => candidate.id === id && candidate.playerId === player.id);
    if (!reward) throw new ApiError(400, 'contest.208', 'The player has no such reward');
    if (reward.isUsed) throw new ApiError(400, 'contest.209', 'The reward was already used');
    if (reward.expires && reward.expires <= this.clock.now)
      throw new ApiError(400, 'contest.208', 'The reward has expired');
    const errorCodes = criteriaByPrizeType.map(criteria => this.getErrorCode(reward, criteria));
    if (errorCodes.includes(undefined)) return reward;
    // Prefer errors about the picks over contest.212, which is about the prize type.
    const errorCode = errorCodes.find(code => code !== 'contest.212') ?? 'contest.212';
    throw new ApiError(400, errorCode, "The reward can't be applied to these picks");
  }
}
