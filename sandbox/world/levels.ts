import type {ContestRenderTypes, RewardTypes} from '@/constants/schema';
import type {MarketingPopup} from '@/services/records';

import type {Events} from './events';
import type {Player} from './players';
import type {Rewards} from './rewards';

type Bonus = {type: RewardTypes; text: string};

const profitBoost: Bonus = {type: 'payoutBoost', text: '1 Profit Boost'};
const goldenWheel: Bonus = {type: 'wheelModifier', text: '1 Golden Wheel'};

/** What has levels, by contest, with the name that takeovers know it by and what every second level brings. */
const games = {
  global: {takeover: 'global', bonus: profitBoost},
  multiLine: {takeover: 'pickEm', bonus: profitBoost},
  wheels: {takeover: 'wheels', bonus: goldenWheel},
  squad: {takeover: 'squad', bonus: profitBoost},
};

export type LeveledGame = keyof typeof games;
export const leveledGames = Object.keys(games) as LeveledGame[];

export const getLevelBonus = (game: LeveledGame, level: number) =>
  level % 2 === 0 ? games[game].bonus : undefined;

export type Level = {
  game: LeveledGame;
  level: number;
  /** Earned on this level, and needed for the next one. */
  points: number;
  needed: number;
};

const pointsPerDollar = 100;

/** All points that it takes to leave a level; each takes more than the one before. */
const pointsUpTo = (level: number) => 2000 * level * level;

/** Every dollar staked earns points, overall and in its game; higher levels bring rewards. */
export class Levels {
  private points = new Map<string, number>();
  private unseen = new Map<string, MarketingPopup[]>();

  constructor(
    private rewards: Rewards,
    private events: Events,
  ) {}

  getLevel(player: Player, game: LeveledGame): Level {
    const points = this.points.get(`${player.id} ${game}`) ?? 0;
    const level = Math.floor(Math.sqrt(points / pointsUpTo(1))) + 1;
    const reached = pointsUpTo(level - 1);
    return {game, level, points: points - reached, needed: pointsUpTo(level) - reached};
  }

  addPoints(player: Player, renderType: ContestRenderTypes, fee: number) {
    const earned = (fee / 100) * pointsPerDollar * (player.hasDoubleXP ? 2 : 1);
    let hasEarnedRewards = false;
    for (const game of leveledGames.filter(name => name === 'global' || name === renderType)) {
      const key = `${player.id} ${game}`;
      const before = this.getLevel(player, game).level;
      this.points.set(key, (this.points.get(key) ?? 0) + earned);
      const {level} = this.getLevel(player, game);
      if (level > before) hasEarnedRewards = this.celebrate(player, game, level) || hasEarnedRewards;
    }
    this.events.emitPush('loyaltyUserChanged', {hasEarnedRewards}, player.id);
  }

  /** Gives whether the level brings a reward. */
  private celebrate(player: Player, game: LeveledGame, level: number) {
    const bonus = getLevelBonus(game, level);
    if (bonus) this.rewards.give(player, [bonus.type]);
    const popup: MarketingPopup = {
      type: 'levelTakeover',
      popupData: {levelInfo: {_id: games[game].takeover, level, rewards: bonus?.text}},
    };
    this.unseen.set(player.id, [...(this.unseen.get(player.id) ?? []), popup]);
    return Boolean(bonus);
  }

  /** Each level is celebrated once. */
  takeNextTakeover(player: Player) {
    return this.unseen.get(player.id)?.shift();
  }

  /** What was reached before the client was first opened isn't news. */
  clearTakeovers() {
    this.unseen.clear();
  }
}
