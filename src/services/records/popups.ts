import type {PopupTypes} from '@/constants/presentation';

import type {OpenEnum} from './common';

/** `title`, `body`, and `buttonCopy` are displayed as is, without translation. */
export type MarketingPopup = {
  type: OpenEnum<PopupTypes>;
  title?: string;
  body?: string;
  /** `path` is a full URL. */
  image?: {path?: string};
  buttonCopy?: string;
  analyticsTag?: string;
  popupData?: {levelInfo?: LevelInfo};
};

/** The level that a player has reached. */
export type LevelInfo = {
  /** Either "global" or the name of a game, such as "pickEm". */
  _id: string;
  level: number;
  rewards?: string;
};

export type NextPopupRequest = {platform: string; appVersion: string; popupTypes?: PopupTypes[]};

/** Null if there is no popup. */
export type NextPopupResponse = {popup?: MarketingPopup} | null;
