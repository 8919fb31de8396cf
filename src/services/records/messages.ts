import type {firebaseEventTypes} from '@/constants/events';
import type {ContestRenderTypes} from '@/constants/schema';

import type {OpenEnum} from './common';
import type {ContestEntry} from './entries';

export type PushMessage = {
  messageId?: string;
  data?: PushDataPayload;
  /** Missing if the app must display the notification itself. */
  notification?: {title?: string; body?: string};
};

export type PushDataPayload = {
  action?: OpenEnum<'deepLink'>;
  /** JSON with a `PushDeepLink` or event data. */
  data?: string;
  eventType?: OpenEnum<firebaseEventTypes>;
  /** Title of a notification that the app displays itself. */
  title?: string;
  body?: string;
};

/** The link that opens when the player taps a notification. `path` determines which of the other fields are used. */
export type PushDeepLink = {
  path?: string;
  contestId?: string;
  entryId?: string;
  user?: ContestEntry['user'];
  renderType?: OpenEnum<ContestRenderTypes>;
  league?: string;
  statistic?: string;
  webViewData?: WebViewData;
  destinationTabNumber?: number | string;
  currentTabIndex?: number | string;
};

export type WebViewData = {
  source: string;
  isUrlExternal?: boolean;
  playInlineVideo?: boolean;
  openAsOverlay?: boolean;
};

type LoyaltyChange = {earnedContestRewards?: boolean; hasEarnedRewards?: boolean};

/** Push message data by event type. */
export type PushEventData = {contestPromotionsUpdated: unknown; loyaltyUserChanged: LoyaltyChange};
