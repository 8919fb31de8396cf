import type {ContestRenderTypes, RewardTypes, SortDirection} from '@/constants/schema';
import type {ImageAsset} from '@/utils/images';
import type {I18NType} from '@/utils/texts';

import type {DateTime, OpenEnum} from './common';

/** A promotion that the player can apply to an entry. */
export type Reward = {
  _id: string;
  type: OpenEnum<RewardTypes>;
  title: string;
  subTitle?: I18NType;
  /** Displayed in the reward drawer. */
  quickDescription?: string;
  /** Displayed on the promotions tab. */
  shortDescription?: string;
  /** Displayed in the expanded view. Rewards without it can't be expanded. */
  longDescription?: string;
  expirationDate?: DateTime;
  image?: ImageAsset;
  rulesUrl?: string;
  navigation?: {details?: {contestId?: string; renderType?: OpenEnum<ContestRenderTypes>}};
  /** Rewards are sorted by the first number, then by the second, and so on. `sortOrder` contains the directions. */
  sortPriority: number[];
};

export type RewardsResponse = {rewards?: Reward[]; sortOrder?: SortDirection[]};
