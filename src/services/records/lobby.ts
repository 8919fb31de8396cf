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

import type {DateTime, Open} from './common';
import type {ContestPrize} from './freeContests';

export type ContestsLobby = {
  contests?: LobbyContest[];
  heroes?: LobbyHero[];
  sections?: LobbySection[];
};

export type LobbyContest = {
  _id: string;
  type: Open<ContestTypes>;
  renderType: Open<ContestRenderTypes>;
  title: string;
  subtitle?: string;
  lobby: {title?: string; image: ImageAsset};
  /** Free contests only, as are the lock time and the prizes. */
  entriesCount?: number;
  scheduled?: DateTime;
  prize?: Pick<ContestPrize, 'type' | 'prize'>[];
  league?: Open<Leagues>;
  statistic?: string;
  periodClassifier?: Open<PeriodClassifiers>;
};

export type LobbySection = {
  type: Open<LobbySectionTypes>;
  title: I18NType;
  contests: LobbyContest[];
};

export type LobbyHero = {
  type: Open<HeroTypes>;
  action: Open<HeroActionType>;
  contest?: LobbyContest;
  url?: string;
  isUrlExternal?: boolean;
  image: ImageAsset;
  /** The only area that reacts to taps, in design units and centred. Without it the whole picture does. */
  button?: {marginTop: number; width: number; height: number};
};
