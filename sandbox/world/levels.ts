import type {ContestRenderTypes} from '@/constants/schema';
import type {MarketingPopup} from '@/services/records';

import type {Player} from './players';
import type {Rewards} from './rewards';

export type LeveledGame = 'global' | 'multiLine' | 'wheels' | 'squad';

export type Level = {game: LeveledGame; level: number; points: number; needed: number};

/** Each level takes more points than the one before. */
const pointsFor = (level: number) => 2000 * level * level;

/** Takeovers call the pick'em game by another name than its contest does. */
const takeoverNames = {global: 'global', multiLine: 'pickEm', wheels: 'wheels', squad: 'squad'};

/** Every dollar staked earns 100 points, overall and in its game; higher levels bring rewards. */
export class Levels {
  private points = new Map<string, number>();
  private unseen = new Map<string, MarketingPopup[]>();

  constructor(private rewards: Rewards) {}

  of(player: Player, game: LeveledGame): Level {
    const points = this.points.get(`${player.id} ${game}`) ?? 0;
    const level = Math.floor(Math.sqrt(points / pointsFor(1))) + 1;
    return {game, level, points, needed: pointsFor(level)};
  }

  earn(player: Player, renderType: ContestRenderTypes, points: number) {
    for (const game of ['global', renderType] as LeveledGame[]) {
      const before = this.of(player, game).level;
      this.points.set(`${player.id} ${game}`, this.of(player, game).points + points);
      const {level} = this.of(player, game);
      if (level > before) this.celebrate(player, game, level);
    }
  }

  private celebrate(player: Player, game: LeveledGame, level: number) {
    const bringsReward = game === 'global' && level % 2 === 0;
    if (bringsReward) this.rewards.give(player, ['payoutBoost']);
    const popup: MarketingPopup = {
      type: 'levelTakeover',
      popupData: {
        levelInfo: {_id: takeoverNames[game], level, ...(bringsReward && {rewards: '1 Profit Boost'})},
      },
    };
    this.unseen.set(player.id, [...(this.unseen.get(player.id) ?? []), popup]);
  }

  /** Each level is celebrated once. */
  nextTakeover(player: Player) {
    return this.unseen.get(player.id)?.shift();
  }

  /** What was reached before the client was first opened isn't news. */
  forgetTakeovers() {
    this.unseen.clear();
  }
}
