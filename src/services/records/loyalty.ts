import type {I18NType} from '@/utils/texts';

export type LoyaltyLevel = {
  /** Either "global" or the render type of a game. */
  _id: string;
  level: number;
  /** Progress toward the next level, from 0 to 1. */
  percentage: number;
  previewText?: string;
  priority: number;
  title: I18NType;
  progressTitle: I18NType;
};

export type UserLevels = {
  global: LoyaltyLevel;
  gameLevels?: LoyaltyLevel[];
  boostedXP?: boolean;
};
