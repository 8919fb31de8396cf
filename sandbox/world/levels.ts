import type {ContestRenderTypes, RewardTypes} from '@/constants/schema';
import type {MarketingPopup} from '@/services/records';

import type {Events} from './events';
import type {Player} from './players';
import type {Rewards} from './rewards';

type LevelBonus = {type: RewardTypes; text: string};

const profitBoost: LevelBonus = {type: 'payoutBoost', text: '1 Profit Boost'};
const goldenWheel: LevelBonus = {type: 'wheelModifier', text: '1 Golden Wheel'};

/** Games with levels. `global` combines all games. Players get the bonus at every other level. */
const games = {
  global: {takeoverId: 'global', bonus: profitBoost},
  multiLine: {takeoverId: 'pickEm', bonus: profitBoost},
  wheels: {takeoverId: 'wheels', bonus: goldenWheel},
  squad: {takeoverId: 'squad', bonus: profitBoost},
};

export type LeveledGame = keyof typeof games;
export const leveledGames = Object.keys(games) as LeveledGame[];

export const getLevelBonus = (game: LeveledGame, level: number) =>
  level % 2 === 0 ? games[game].bonus : undefined;

export type Level = {
  game: LeveledGame;
  level: number;
  /** Points that the player has earned since reaching this level. */
  points: number;
  /** Points needed to get from this level to the next one. */
  pointsNeeded: number;
};

const pointsPerDollar = 100;

/** Returns the total points needed to complete a level. */
const getPointsToComplete = (level: number) => 2000 * level * level;

/** All players' levels. Entry fees earn points for the entry's game and for the global level. */
export class Levels {
  /** Total points by player ID and game. */
  private points = new Map<string, number>();
  /** Unseen popups about new levels, by player ID. */
  private takeovers = new Map<string, MarketingPopup[]>();

  constructor(
    private rewards: Rewards,
    private events: Events,
  ) {}

  getLevel(player: Player, game: LeveledGame): Level {
    const totalPoints = this.points.get(`${player.id} ${game}`) ?? 0;
    const level = Math.floor(Math.sqrt(totalPoints / getPointsToComplete(1))) + 1;
    const levelStart = getPointsToComplete(level - 1);
    return {
      game,
      level,
      points: totalPoints - levelStart,
      pointsNeeded: getPointsToComplete(level) - levelStart,
    };
  }

  addPoints(player: Player, renderType: ContestRenderTypes, fee: number) {
    const earnedPoints = (fee / 100) * pointsPerDollar * (player.hasDoubleXP ? 2 : 1);
    let hasEarnedRewards = false;
    for (const game of leveledGames.filter(name => name === 'global' || name === renderType)) {
      const key = `${player.id} ${game}`;
      const previousLevel = this.getLevel(player, game).level;
      this.points.set(key, (this.points.get(key) ?? 0) + earnedPoints);
      const {level} = this.getLevel(player, game);
      if (level === previousLevel) continue;
      const bonus = getLevelBonus(game, level);
      if (bonus) {
        this.rewards.give(player, [bonus.type]);
        hasEarnedRewards = true;
      }
      this.addTakeover(player, game, level, bonus);
    }
    this.events.emitPush('loyaltyUserChanged', {hasEarnedRewards}, player.id);
  }

  private addTakeover(player: Player, game: LeveledGame, level: number, bonus?: LevelBonus) {
    const popup: MarketingPopup = {
      type: 'levelTakeover',
      popupData: {levelInfo: {_id: games[game].takeoverId, level, rewards: bonus?.text}},
    };
    this.takeovers.set(player.id, [...(this.takeovers.get(player.id) ?? []), popup]);
  }

  takeNextTakeover(player: Player) {
    return this.takeovers.get(player.id)?.shift();
  }

  /** Discards the popups about levels that players reached in the sandbox's generated history. */
  clearTakeovers() {
    this.takeovers.clear();
  }
}
