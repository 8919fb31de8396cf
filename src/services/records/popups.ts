import type {PopupTypes} from '@/constants/presentation';

import type {OpenEnum} from './common';

/** Texts are shown as they come. */
export type MarketingPopup = {
  type: OpenEnum<PopupTypes>;
  title?: string;
  body?: string;
  /** The path is a full address. */
  image?: {path?: string};
  buttonCopy?: string;
  analyticsTag?: string;
  popupData?: {levelInfo?: LevelInfo};
};

/** The level that a player has reached. */
export type LevelInfo = {
  /** "global", or the game that the level belongs to. */
  _id: string;
  level: number;
  rewards?: string;
};

export type NextPopupRequest = {platform: string; appVersion: string; popupTypes?: PopupTypes[]};

export type NextPopupResponse = {popup?: MarketingPopup};
