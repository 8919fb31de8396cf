/*
 * Shapes the data behind the contest lobby: a flat contest list, heroes and titled sections arrive
 * in one object. Sections and heroes embed whole contest objects rather than IDs, so they can be
 * rendered without a lookup in the flat list. Each of the three lists may be absent.
 */
import type {
  ContestRenderTypes,
  ContestTypes,
  HeroActionType,
  HeroTypes,
  LobbySectionTypes,
} from '@/constants/schema';
import type {Leagues, PeriodClassifiers} from '@/constants/sports';
import type {ImageAsset} from '@/utils/images';
import type {I18NType} from '@/utils/texts';

import type {DateTime, OpenEnum} from './common';
import type {ContestPrize} from './freeContests';

export type ContestsLobby = {
  contests?: LobbyContest[];
  heroes?: LobbyHero[];
  sections?: LobbySection[];
};

export type LobbyContest = {
  _id: string;
  type: OpenEnum<ContestTypes>;
  renderType: OpenEnum<ContestRenderTypes>;
  title: string;
  subtitle?: string;
  lobby: {title?: string; image: ImageAsset};
  /** Only free contests have `entriesCount`, `scheduled`, and `prize`. */
  entriesCount?: number;
  scheduled?: DateTime;
  prize?: Pick<ContestPrize, 'type' | 'prize'>[];
  league?: OpenEnum<Leagues>;
  statistic?: string;
  periodClassifier?: OpenEnum<PeriodClassifiers>;
};

export type LobbySection = {
  type: OpenEnum<LobbySectionTypes>;
  title: I18NType;
  contests: LobbyContest[];
};

export type LobbyHero = {
  type: OpenEnum<HeroTypes>;
  action: OpenEnum<HeroActionType>;
  /**
   * `contest` and `url` are both optional and the type doesn't tie them to `action`, so check that
   * the target exists before following it.
   */
  contest?: LobbyContest;
  url?: string;
  isUrlExternal?: boolean;
  image: ImageAsset;
  /** The tappable area, centered horizontally and scaled with the screen. By default, the whole image is tappable. */
  button?: {marginTop: number; width: number; height: number};
};
