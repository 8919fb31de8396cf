import type {ContestRenderTypes, RewardTypes, SortDirection} from '@/constants/schema';
import type {ImageAsset} from '@/utils/images';
import type {I18NType} from '@/utils/texts';

import type {DateTime, OpenEnum} from './common';

/** A token that a player can apply to an entry. */
export type Reward = {
  _id: string;
  type: OpenEnum<RewardTypes>;
  title: string;
  subTitle?: I18NType;
  /** In the reward drawer. */
  quickDescription?: string;
  /** On the promotions tab. */
  shortDescription?: string;
  /** In the expanded view, which exists only with it. */
  longDescription?: string;
  expirationDate?: DateTime;
  image?: ImageAsset;
  rulesUrl?: string;
  navigation?: {details?: {contestId?: string; renderType?: OpenEnum<ContestRenderTypes>}};
  /** Compared position by position, each in the direction that the sort order gives there. */
  sortPriority: number[];
};

export type RewardsResponse = {rewards?: Reward[]; sortOrder?: SortDirection[]};
