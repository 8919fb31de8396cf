import type {I18NType} from '@/utils/texts';

export type LoyaltyLevel = {
  /** "global", or the render type of the game that the level belongs to. */
  _id: string;
  level: number;
  /** Progress towards the next level, from 0 to 1. */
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
